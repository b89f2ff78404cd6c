using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>What all shaders know of the camera, the light and the air: the block `Eye` in their GLSL.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct Eye
{
    public const uint Binding = 0;

    public Matrix4x4 View;
    public Matrix4x4 Shadow;
    public Vector4 At,
        Size;
    public Vector4 SunWay,
        SunLight,
        SkyLight,
        HorizonLight,
        GroundLight;
    public Vector4 FogLight,
        FogReach;
    public Vector4 LampCount;
    public Lamps LampAt,
        LampLight,
        LampWay;
    public Vector4 Pool;

    static CardName? buffer;
    static Eye present;

    public static void Start()
    {
        buffer = Card.Make(CardThing.Buffer);
        present = default;
        Send();
    }

    public static void Stop() => buffer?.Dispose();

    public static void Use(in Eye eye)
    {
        present = eye;
        Send();
    }

    /// <summary>Sets the view alone; all other values stay as the last camera had them.</summary>
    public static void UseView(in Matrix4x4 view)
    {
        if (present.View == view)
            return;
        present.View = view;
        Send();
    }

    static unsafe void Send()
    {
        var gl = Card.Gl;
        gl.BindBuffer(BufferTargetARB.UniformBuffer, buffer!.Name);
        fixed (Eye* all = &present)
            gl.BufferData(BufferTargetARB.UniformBuffer, (nuint)sizeof(Eye), all, BufferUsageARB.StreamDraw);
        gl.BindBufferBase(BufferTargetARB.UniformBuffer, Binding, buffer.Name);
    }
}

[InlineArray(4)]
internal struct Lamps
{
    Vector4 first;
}

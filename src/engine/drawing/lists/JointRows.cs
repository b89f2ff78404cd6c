using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>Where the joints of all bent meshes stand in this camera's picture, in one buffer.</summary>
internal static unsafe class JointRows
{
    static CardName? buffer,
        texture;
    static Vector4[] rows = new Vector4[256];
    static int count;
    static bool isOldOnCard;

    /// <summary>Grows with each picture: what was written for another one counts no more.</summary>
    public static int Round { get; private set; }

    public static void Restart()
    {
        Round++;
        count = 0;
    }

    /// <summary>The number of the first joint; `into` gets three rows for each.</summary>
    public static int Add(int joints, out Span<Vector4> into)
    {
        var first = count;
        count += joints * 3;
        if (count > rows.Length)
            Array.Resize(ref rows, Math.Max(count, rows.Length * 2));
        into = rows.AsSpan(first, joints * 3);
        isOldOnCard = true;
        return first / 3;
    }

    public static void Send()
    {
        if (!isOldOnCard)
            return;
        isOldOnCard = false;
        var gl = Card.Gl;
        var isNew = buffer is not { IsUsable: true };
        if (isNew)
            (buffer, texture) = (Card.Make(CardThing.Buffer), Card.Make(CardThing.Texture));
        gl.BindBuffer(BufferTargetARB.TextureBuffer, buffer!.Name);
        fixed (Vector4* first = rows)
            gl.BufferData(
                BufferTargetARB.TextureBuffer,
                (nuint)(count * sizeof(Vector4)),
                first,
                BufferUsageARB.StreamDraw
            );
        if (!isNew)
            return;
        DrawState.Activate(ShaderProgram.JointsUnit);
        gl.BindTexture(TextureTarget.TextureBuffer, texture!.Name);
        gl.TexBuffer(TextureTarget.TextureBuffer, SizedInternalFormat.Rgba32f, buffer.Name);
    }
}

using System.Collections.Concurrent;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>The graphics card. Without graphics `IsThere` is false, and nothing may ask for `Gl`.</summary>
internal static class Card
{
    static readonly ConcurrentQueue<(CardThing Thing, uint Name)> Abandoned = [];
    static GL? gl;

    public static bool IsThere => gl is not null;
    public static GL Gl => gl ?? throw new InvalidOperationException("there are no graphics in this mode");

    /// <summary>Counts the engine's starts, so that things of an earlier one are recognised.</summary>
    public static int Run { get; private set; }

    /// <summary>Things on the card that somebody still holds.</summary>
    public static int ThingCount => things;
    static int things;

    /// <summary>Bytes of all pictures and buffers on it, for measurements: it asks for each by its name.</summary>
    public static long Weigh()
    {
        const uint highestName = 1 << 16;
        long bytes = 0;
        for (uint name = 1; name < highestName; name++)
        {
            if (Gl.IsBuffer(name))
            {
                Gl.BindBuffer(BufferTargetARB.ArrayBuffer, name);
                Gl.GetBufferParameter(BufferTargetARB.ArrayBuffer, BufferPNameARB.Size, out int size);
                bytes += size;
            }
            if (!Gl.IsTexture(name))
                continue;
            Gl.BindTexture(TextureTarget.Texture2D, name);
            for (var level = 0; ; level++)
            {
                long bits = Look(GetTextureParameter.TextureRedSize) + Look(GetTextureParameter.TextureGreenSize);
                bits += Look(GetTextureParameter.TextureBlueSize) + Look(GetTextureParameter.TextureAlphaSize);
                bits += Look((GetTextureParameter)GLEnum.TextureDepthSize);
                var pixels = (long)Look(GetTextureParameter.TextureWidth) * Look(GetTextureParameter.TextureHeight);
                if (pixels == 0)
                    break;
                bytes += pixels * bits / 8;

                int Look(GetTextureParameter what)
                {
                    Gl.GetTexLevelParameter(TextureTarget.Texture2D, level, what, out int value);
                    return value;
                }
            }
        }
        DrawState.Reset();
        return bytes;
    }

    public static void Start(GL opened)
    {
        gl = opened;
        Run++;
        Abandoned.Clear();
        things = 0;
        DrawState.Reset();
        // Defaults for meshes without normals or colours.
        opened.VertexAttrib4(1, 0f, 1f, 0f, 0f);
        opened.VertexAttrib4(2, 1f, 1f, 1f, 1f);
    }

    public static void Stop() => gl = null;

    public static CardName Make(CardThing thing)
    {
        Interlocked.Increment(ref things);
        return new CardName(
            thing,
            thing switch
            {
                CardThing.Buffer => Gl.GenBuffer(),
                CardThing.Texture => Gl.GenTexture(),
                CardThing.RenderBuffer => Gl.GenRenderbuffer(),
                CardThing.VertexArray => Gl.GenVertexArray(),
                _ => Gl.GenFramebuffer(),
            }
        );
    }

    /// <summary>Deletes a thing on the card at the start of the next drawing. Any thread may call it.</summary>
    public static void Abandon(CardThing thing, uint name, int run)
    {
        if (run != Run)
            return;
        Interlocked.Decrement(ref things);
        Abandoned.Enqueue((thing, name));
    }

    public static void DeleteAbandoned()
    {
        while (Abandoned.TryDequeue(out var gone))
            switch (gone.Thing)
            {
                case CardThing.Buffer:
                    Gl.DeleteBuffer(gone.Name);
                    break;
                case CardThing.Texture:
                    Gl.DeleteTexture(gone.Name);
                    break;
                case CardThing.RenderBuffer:
                    Gl.DeleteRenderbuffer(gone.Name);
                    break;
                case CardThing.VertexArray:
                    Gl.DeleteVertexArray(gone.Name);
                    break;
                case CardThing.FrameBuffer:
                    Gl.DeleteFramebuffer(gone.Name);
                    break;
            }
    }
}

internal enum CardThing
{
    Buffer,
    Texture,
    RenderBuffer,
    VertexArray,
    FrameBuffer,
}

/// <summary>Owns one thing on the card, which is deleted when this is disposed or garbage collected.</summary>
internal sealed class CardName(CardThing thing, uint name) : IDisposable
{
    readonly int run = Card.Run;
    bool isGone;

    public uint Name => name;

    /// <summary>False for what an earlier run of the engine made.</summary>
    public bool IsUsable => !isGone && run == Card.Run;

    ~CardName() => Abandon();

    public void Dispose()
    {
        Abandon();
        GC.SuppressFinalize(this);
    }

    /// <summary>Deletes only once: an owner that is collected together with this may still dispose it, when the card has already given the same name to something new.</summary>
    void Abandon()
    {
        if (isGone)
            return;
        isGone = true;
        Card.Abandon(thing, name, run);
    }
}

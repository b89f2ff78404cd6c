/*
 * Reads render textures back without stalling the frame. `Begin` lets the card copy the pixels
 * into a buffer of its own and returns a `Pending` at once; `Update`, in a later frame, fetches
 * the bytes into the new texture and finishes the `Pending`. `Coming` holds what is under way
 * between the two.
 */
using Silk.NET.OpenGL;

namespace Engine;

/// Pictures that the card hands over while others are drawn; each is there a frame later.
internal static unsafe class LatePictures
{
    static readonly List<Late> Coming = [];

    public static Pending<Texture> Begin(RenderTexture from)
    {
        var late = new Late(
            new Texture
            {
                Width = from.Width,
                Height = from.Height,
                IsMultiplied = from.IsMultiplied,
            },
            new Pending<Texture>(),
            Clock.FrameCount,
            Card.IsThere ? Copy(from) : null
        );
        Coming.Add(late);
        return late.Pending;
    }

    static CardName Copy(RenderTexture from)
    {
        GL gl = Card.Gl;
        // Asked for first, because this also resolves several samples and renews mipmaps, which
        // binds other things.
        uint texture = from.NameOnCard();
        CardName buffer = Card.Make(CardThing.Buffer);
        gl.BindBuffer(BufferTargetARB.PixelPackBuffer, buffer.Name);
        gl.BufferData(
            BufferTargetARB.PixelPackBuffer,
            (nuint)(from.Width * from.Height * 4),
            null,
            BufferUsageARB.StreamRead
        );
        gl.PixelStore(PixelStoreParameter.PackAlignment, 1);
        gl.BindTexture(TextureTarget.Texture2D, texture);
        // While a pack buffer is bound, the null is an offset into it and not an address, so the
        // call needn't wait for the pixels.
        gl.GetTexImage(TextureTarget.Texture2D, 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);
        gl.BindBuffer(BufferTargetARB.PixelPackBuffer, 0);
        DrawState.ForgetTextures();
        return buffer;
    }

    public static void Update()
    {
        for (int i = 0; i < Coming.Count; i++)
        {
            // Begun in this very frame: fetching it now would wait for the card.
            if (Coming[i].Frame == Clock.FrameCount)
                continue;
            Late late = Coming[i];
            Coming.RemoveAt(i--);
            // Without a card or a usable buffer nothing is fetched, but the `Pending` is finished
            // all the same, so nobody waits forever.
            if (late.Buffer is { IsUsable: true })
                Fetch(late);
            late.Pending.Finish(late.Picture);
        }
    }

    static void Fetch(Late late)
    {
        byte[] pixels = new byte[late.Picture.Width * late.Picture.Height * 4];
        Card.Gl.BindBuffer(BufferTargetARB.PixelPackBuffer, late.Buffer!.Name);
        fixed (byte* first = pixels)
            Card.Gl.GetBufferSubData(BufferTargetARB.PixelPackBuffer, 0, (nuint)pixels.Length, first);
        Card.Gl.BindBuffer(BufferTargetARB.PixelPackBuffer, 0);
        late.Buffer.Dispose();
        late.Picture.WritePixels(pixels);
    }

    public static void Clear() => Coming.Clear();

    sealed record Late(Texture Picture, Pending<Texture> Pending, int Frame, CardName? Buffer);
}

/*
 * Lends out render textures and keeps returned ones in `Waiting`, with the frame of their return,
 * until `Borrow` finds one that matches exactly or `FreeOld` frees it. Textures on loan aren't
 * listed, so `FreeOld` and `Clear` leave them alone.
 */
namespace Engine;

/// <summary>Textures that are borrowed for a moment, again and again. One that nobody borrowed for a while goes.</summary>
internal static class RenderTexturePool
{
    const int FramesKept = 60;

    static readonly List<(RenderTexture Texture, int Frame)> Waiting = [];

    public static RenderTexture Borrow(int width, int height, TextureFormat format, bool depth, int samples)
    {
        // Begins with the latest returned, so that surplus ones stay untouched and grow old.
        // Nothing is cleared: a reused texture still has its former pixels.
        for (var i = Waiting.Count - 1; i >= 0; i--)
        {
            var texture = Waiting[i].Texture;
            if (
                texture.Width != width
                || texture.Height != height
                || texture.Format != format
                || texture.HasDepth != depth
                || texture.Samples != samples
            )
                continue;
            Waiting.RemoveAt(i);
            texture.IsReturned = false;
            // The last borrower may have changed these.
            texture.Smooth = true;
            texture.Repeats = false;
            return texture;
        }
        return new RenderTexture(width, height, format, depth, samples);
    }

    /// <summary>Doing it twice is harmless.</summary>
    public static void Return(RenderTexture texture)
    {
        if (texture.IsReturned || texture.IsDestroyed)
            return;
        texture.IsReturned = true;
        Waiting.Add((texture, Clock.FrameCount));
    }

    public static void FreeOld()
    {
        // Backwards, so that removing one skips none. Returned in frame 100, a texture goes in
        // frame 161 at the earliest.
        for (var i = Waiting.Count - 1; i >= 0; i--)
            if (Clock.FrameCount - Waiting[i].Frame > FramesKept)
            {
                Waiting[i].Texture.Free();
                Waiting.RemoveAt(i);
            }
    }

    public static void Clear()
    {
        foreach (var (texture, _) in Waiting)
            texture.Free();
        Waiting.Clear();
    }
}

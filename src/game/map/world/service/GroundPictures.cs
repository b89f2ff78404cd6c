using System.Collections.Concurrent;

namespace Brevant;

/// <summary>Painted masks and their textures, used again and again while there is a map: fresh memory is slow.</summary>
static class GroundPictures
{
    static readonly ConcurrentBag<byte[]> s_Masks = [];
    static readonly Stack<Texture> s_Textures = [];
    static int s_Maps;

    public static void Begin() => s_Maps++;

    /// <summary>Ends a map's use of the pictures. All of them go with the last map.</summary>
    public static void End()
    {
        if (--s_Maps > 0)
            return;
        s_Masks.Clear();
        while (s_Textures.TryPop(out var texture))
            texture.Free();
    }

    /// <summary>A mask of `size` x `size` dots. Can be called on any thread.</summary>
    public static byte[] Borrow(int size) =>
        s_Masks.TryTake(out var mask) && mask.Length == size * size * 4 ? mask : new byte[size * size * 4];

    public static void GiveBack(byte[] mask)
    {
        if (s_Maps > 0)
            s_Masks.Add(mask);
    }

    public static (Texture Texture, Pending Pending) Write(byte[] mask)
    {
        var size = (int)MathF.Sqrt(mask.Length / 4f);
        while (s_Textures.TryPop(out var old))
            if (!old.IsDestroyed && old.Width == size)
                return (old, old.WriteLater(mask));
            else
                old.Free();
        var texture = Texture.Create(size, size, mipmaps: true);
        return (texture, texture.WriteLater(mask));
    }

    public static void GiveBack(Texture texture)
    {
        if (s_Maps > 0)
            s_Textures.Push(texture);
        else
            texture.Free();
    }
}

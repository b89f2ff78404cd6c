using System.IO.Hashing;
using System.Runtime.InteropServices;
using System.Text;
using Figures;

namespace LocalServers.Assets;

/// <summary>Caches pictures of solids by the solids' shapes. They take long to make, and a cache by assembly would lose them all with every change of a drawing.</summary>
static class Prints
{
    const int Probes = 96;

    public static byte[] Photo(Part[] things, int size) =>
        MadeFiles.Get($"{Fingerprint(things):x16}/{size}.png", $"photo{Pictures.Photo.Style}", () =>
            Pictures.Photo.Png(things, size)
        );

    /// <summary>Hashes the distances of some points from each solid, since a solid is a function and can't be compared.</summary>
    static ulong Fingerprint(Part[] parts)
    {
        var hash = new XxHash3();
        Span<float> distances = stackalloc float[Probes];
        foreach (var part in parts)
        {
            var box = part.Solid.Bounds;
            for (var i = 0; i < Probes; i++)
                distances[i] = part.Solid.Distance(box.Min + box.Size * Spread(i));
            hash.Append(MemoryMarshal.AsBytes(distances));
            hash.Append(MemoryMarshal.AsBytes<Vector3>([box.Min, box.Max]));
            hash.Append(Encoding.UTF8.GetBytes($"{part.Paint}"));
        }
        return hash.GetCurrentHashAsUInt64();
    }

    /// <summary>Points that fill a cube evenly.</summary>
    static Vector3 Spread(int i) => new(Share(i * .8191725f), Share(i * .6710436f), Share(i * .5497005f));

    static float Share(float number) => number - MathF.Floor(number);
}

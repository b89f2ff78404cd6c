/*
 * Races loading and unloading 500 bundles against reading the same files and checking their
 * CRC-32. Write makes each file once, before the race, and both sides walk the same list of paths
 * and checksums. The engine host lives for the whole race, and the folder is deleted after it is
 * disposed.
 */
using System.IO.Hashing;
using Engine;

namespace Benchmarks;

/// <summary>500 small bundles from the disk, beside reading the same files and computing their checksums.</summary>
static class Bundles
{
    const int Count = 500,
        Size = 20_000;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("bundles").FullName;
        using (
            new EngineHost(
                new EngineOptions
                {
                    Mode = EngineMode.Bare,
                    DataFolder = folder,
                    ContentFolder = folder,
                }
            )
        )
        {
            (string Path, uint Checksum)[] files =
            [
                .. Enumerable.Range(0, Count).Select(index => Write(folder, index)),
            ];
            // The limit is printed beside the ratio; exceeding it doesn't stop the run.
            Race.Run("500 bundles", () => Load(files), () => Read(files), limit: 2, rounds: 50);
        }
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// The index seeds the noise, so each run writes the same contents. The checksum covers the
    /// whole saved bundle, not the noise alone.
    /// </summary>
    static (string, uint) Write(string folder, int index)
    {
        var noise = new byte[Size];
        new Random(index).NextBytes(noise);
        var writer = new BundleWriter($"bundle/{index}");
        writer.Add($"Some/Thing{index}.bytes", noise);
        var bundle = new MemoryStream();
        writer.Save(bundle);
        var path = Path.Combine(folder, $"{index}.ab");
        File.WriteAllBytes(path, bundle.ToArray());
        return (path, Crc32.HashToUInt32(bundle.ToArray()));
    }

    static void Load((string Path, uint Checksum)[] files)
    {
        foreach ((var path, var checksum) in files)
            Bundle.FromFile(path, checksum)!.Unload(true);
    }

    static void Read((string Path, uint Checksum)[] files)
    {
        foreach ((var path, var checksum) in files)
            if (Crc32.HashToUInt32(File.ReadAllBytes(path)) != checksum)
                throw new InvalidDataException(path);
    }
}

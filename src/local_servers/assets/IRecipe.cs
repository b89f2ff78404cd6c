using System.IO.Hashing;
using System.Text;

namespace LocalServers.Assets;

/// <summary>Makes files for which there is none under `content/bundles`. A new one joins the list in `AllRecipes`.</summary>
public interface IRecipe
{
    /// <summary>All that it can make. Listing is cheap; a file is made when it is packed, on any thread.</summary>
    IEnumerable<ContentFile> Files(ContentFolder content);
}

/// <summary>
/// A file to pack: its path below `content/bundles` with ending, what changes with its content, and the content itself.
/// A built-in one also comes with the program, for those who ask before anything is downloaded.
/// </summary>
public sealed record ContentFile(string Path, string Stamp, Func<byte[]> Read, bool IsBuiltIn = false)
{
    const int UsualSize = 15_000;

    /// <summary>True for files that refer to no others: the manifest needn't wait for them, so they are made on request or in the background.</summary>
    public bool CanWait { get; init; }

    /// <summary>About how many bytes the file will have, for as long as it waits.</summary>
    public int Size { get; init; } = UsualSize;

    /// <summary>A cached file: it is made anew when the assembly of `maker` or of `second` has changed, or `data`, which becomes part of the cached file's path.</summary>
    public static ContentFile Made(
        string path,
        Type maker,
        Func<byte[]> make,
        bool isBuiltIn = false,
        Type? second = null,
        string data = ""
    )
    {
        var stamp = SignOf(maker) + (second is null ? "" : SignOf(second));
        return new ContentFile(
            path,
            stamp + data,
            () => MadeFiles.Get(data == "" ? path : $"{data}/{path}", stamp, make),
            isBuiltIn
        )
        {
            CanWait = !References.MayBeIn(path),
        };
    }

    /// <summary>A file that this program makes from data, which `data` names: it is made anew when either has changed.</summary>
    public static ContentFile Drawn(string path, Type maker, string data, Func<byte[]> make) =>
        new(path, $"{SignOf(maker)} {data}", make) { CanWait = !References.MayBeIn(path) };

    /// <summary>A text that is quickly written: it is made anew whenever it would be another.</summary>
    public static ContentFile Text(string path, string text) => new(path, text, () => Encoding.UTF8.GetBytes(text));

    public static string SignOf(Type maker) => maker.Module.ModuleVersionId.ToString("N");

    /// <summary>The version by which games cache a picture or film of the web. It changes with `data` and with the assembly of `maker`.</summary>
    public static int VersionOf(Type maker, string data) =>
        (int)(XxHash32.HashToUInt32(Encoding.UTF8.GetBytes($"{SignOf(maker)} {data}")) >> 1) | 1;
}

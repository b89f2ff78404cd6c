namespace LocalServers.Assets;

/// Makes files for which there is none under `content/bundles`. A new one joins the list in `Recipes`.
public interface IRecipe
{
    /// All that it can make. Listing is cheap; a file is made when it is packed, on any thread.
    IEnumerable<ContentFile> Files(ContentFolder content);
}

/// A file to pack: its path below `content/bundles` with ending, what changes with its content, and the content itself.
public sealed record ContentFile(string Path, string Stamp, Func<byte[]> Read)
{
    /// By the program that makes it: it is made anew whenever that program has changed.
    public static ContentFile Made(string path, Type maker, Func<byte[]> read) => new(path, maker.Module.ModuleVersionId.ToString("N"), read);
}

namespace Engine;

/// A folder on the disk, read as its files are asked for.
internal sealed class AssetFolder(string folder) : AssetStore
{
    public override ReadOnlyMemory<byte>? Read(string file)
    {
        string path = Path.Combine(folder, file);
        if (!File.Exists(path))
            return null;
        return File.ReadAllBytes(path);
    }

    /// The paths of its files without endings, in their order; each once.
    public IEnumerable<string> PathsIn(string part)
    {
        string place = Path.Combine(folder, part);
        if (!Directory.Exists(place))
            return [];
        return Directory.EnumerateFiles(place, "*", SearchOption.AllDirectories)
            .Select(file => Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/'))
            .Distinct().Order(StringComparer.Ordinal);
    }
}

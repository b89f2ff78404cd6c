namespace Engine;

/// <summary>Folders on the disk, read as their files are asked for. A file in the first one goes before its namesake in the next.</summary>
internal sealed class AssetFolder(params string[] folders) : AssetStore
{
    public override bool Has(string file) => Array.Exists(folders, folder => File.Exists(Path.Combine(folder, file)));

    public override ReadOnlyMemory<byte>? Read(string file)
    {
        foreach (var folder in folders)
            if (Path.Combine(folder, file) is var path && File.Exists(path))
                return File.ReadAllBytes(path);
        return null;
    }

    /// <summary>The paths of its files without endings, in their order; each once.</summary>
    public IEnumerable<string> PathsIn(string part) =>
        folders
            .Where(folder => Directory.Exists(Path.Combine(folder, part)))
            .SelectMany(folder =>
                Directory
                    .EnumerateFiles(Path.Combine(folder, part), "*", SearchOption.AllDirectories)
                    .Select(file => Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/'))
            )
            .Distinct()
            .Order(StringComparer.Ordinal);
}

using System.IO.Hashing;
using LocalServers.Tables;

namespace LocalServers.Assets;

/// <summary>What there is to pack. Recipes look here for the tables whose rows they draw.</summary>
public sealed class ContentFolder(string folder)
{
    readonly Lazy<MasterData> tables = new(() => Slips.LeaveOutRows(() => new MasterData(folder)));

    public MasterData Tables => tables.Value;

    /// <summary>What people say and do in the story, by the names of its parts.</summary>
    public IEnumerable<(string Name, string Text)> Stories =>
        Directory
            .GetFiles(Path.Combine(folder, "stories"), "*.txt", SearchOption.AllDirectories)
            .Order(StringComparer.Ordinal)
            .Select(file =>
                (
                    Path.ChangeExtension(Path.GetRelativePath(Path.Combine(folder, "stories"), file), null)
                        .Replace('\\', '/'),
                    File.ReadAllText(file)
                )
            );

    /// <summary>The pictures that open the story.</summary>
    public CsvTable Film => Read(Path.Combine(folder, "stories", "OPMovie.csv"));

    /// <summary>Tables of stories are cut-scenes, unless they have a column `picture`: those are films.</summary>
    public IEnumerable<(string Name, CsvTable Table)> CutScenes =>
        Directory
            .GetFiles(Path.Combine(folder, "stories"), "*.csv")
            .Order(StringComparer.Ordinal)
            .Select(file => (Path.GetFileNameWithoutExtension(file), Read(file)))
            .Where(one => !one.Item2.Has("picture"));

    /// <summary>A table by its name.</summary>
    public CsvTable Table(string name) => Read(Path.Combine(folder, "tables", $"{name}.csv"));

    static CsvTable Read(string table) => Slips.LeaveOutRows(() => new CsvTable(table));

    /// <summary>All files to pack, ordered by their paths. A recipe's file counts only where the disk has none of that name, with any ending. Two rows that are alike may ask for the same file, but no bundle can be read that has one twice.</summary>
    public IReadOnlyList<ContentFile> Files(IEnumerable<IRecipe> recipes)
    {
        Task<ContentFile[]>[] made = [.. recipes.Select(recipe => Task.Run(() => recipe.Files(this).ToArray()))];
        var files = new List<ContentFile>(OnDisk());
        var names = files.Select(file => NameOf(file.Path)).ToHashSet();
        foreach (var recipe in made)
            files.AddRange(recipe.GetAwaiter().GetResult().Where(file => !names.Contains(NameOf(file.Path))));
        return [.. files.DistinctBy(file => file.Path).OrderBy(file => file.Path, StringComparer.Ordinal)];
    }

    /// <summary>A file that comes with the program too, figures among them, under the path that the game asks the asset server for; null when it isn't there.</summary>
    public ContentFile? BuiltIn(string file, string path) =>
        ((string[])["built_in", "figures"])
            .Select(part => new FileInfo(Path.Combine(folder, part, file)))
            .FirstOrDefault(found => found.Exists)
            is { } found
            ? OnDisk(found, path)
            : null;

    /// <summary>Figures are made when their project is built.</summary>
    IEnumerable<ContentFile> OnDisk() => FilesIn("bundles", "*").Concat(FilesIn("figures", "*.glb"));

    ContentFile[] FilesIn(string part, string names)
    {
        var root = new DirectoryInfo(Path.Combine(folder, part));
        var found = root.Exists ? root.GetFiles(names, SearchOption.AllDirectories) : [];
        return
        [
            .. found.Select(file =>
                OnDisk(file, Path.GetRelativePath(root.FullName, file.FullName).Replace('\\', '/'))
            ),
        ];
    }

    /// <summary>The stamp comes from the content, since a copy of the folder has other dates.</summary>
    static ContentFile OnDisk(FileInfo file, string path)
    {
        var hash = new XxHash128();
        using (var bytes = file.OpenRead())
            hash.Append(bytes);
        return new(path, $"{hash.GetCurrentHashAsUInt128():x32}", () => File.ReadAllBytes(file.FullName));
    }

    static string NameOf(string path) => Path.ChangeExtension(path, null);
}

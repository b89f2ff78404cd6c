using System.Text.Json;
using Brevant.Assets;
using Engine;

namespace LocalServers.Assets;

/// <summary>Writes what the game's bundle loader reads first: each bundle's version, checksum and size, and the bundles that it needs itself.</summary>
sealed class ManifestWriter(PackedBundle[] bundles)
{
    readonly Dictionary<string, int> indices = bundles
        .Index()
        .ToDictionary(bundle => bundle.Item.Name, bundle => bundle.Index);
    readonly Dictionary<string, int> lists = [];
    readonly List<object> dependencies = [];

    /// <summary>Returns the hash by which it is found. It stays the same when bundles that waited have been made since: nobody who plays has to fetch anything again.</summary>
    public string Write(string folder)
    {
        var rows = bundles
            .Select(bundle => new
            {
                m_Name = bundle.Name,
                m_Version = bundle.Version,
                m_Crc = bundle.Crc,
                m_Size = bundle.Size,
                m_DependenciesIndex = ListOf(bundle),
            })
            .ToArray();
        var json = JsonSerializer.SerializeToUtf8Bytes(new { m_Data = rows, m_Dependencies = dependencies });
        var hash = Packer.Hash(
            string.Join('\n', rows.Select(row => $"{row.m_Name} {row.m_Version} {row.m_DependenciesIndex}"))
                + JsonSerializer.Serialize(dependencies)
        );
        var file = Path.Combine(folder, "manifest", hash + ".ab");
        var writer = new BundleWriter("manifest/" + hash);
        writer.Add("custom_manifest.json", json);
        var bundle = new MemoryStream();
        writer.Save(bundle);
        Packer.Write(file, bundle.ToArray());
        return hash;
    }

    /// <summary>Bundles that need the same share a list; -1 for those that need none.</summary>
    int ListOf(PackedBundle bundle)
    {
        int[] needed =
        [
            .. bundle
                .References.Select(BundleOf)
                .Where(index => index >= 0 && index != indices[bundle.Name])
                .Distinct()
                .Order(),
        ];
        if (needed.Length == 0)
            return -1;
        var key = string.Join(',', needed);
        if (lists.TryGetValue(key, out var list))
            return list;
        dependencies.Add(new { m_NameIndices = needed });
        return lists[key] = dependencies.Count - 1;
    }

    /// <summary>The bundle in which a path lies: its own, or that of a folder above it. A motion of a file stands behind a colon.</summary>
    int BundleOf(string path)
    {
        for (var at = path.Split(':')[0]; at != ""; at = at[..Math.Max(at.LastIndexOf('/'), 0)])
            if (indices.TryGetValue(BundleNameConversion.ToBundleName(at), out var index))
                return index;
        return -1;
    }
}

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

    /// <summary>Returns the hash by which clients find the manifest. Bundles that were made since the last time don't change it, so that no player downloads anything again.</summary>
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

    /// <summary>The index of the bundle's list of dependencies, which bundles with the same ones share; -1 for a bundle without any.</summary>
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

    /// <summary>The index of the bundle that contains this path: its own, or that of a folder above it. The name of a motion may follow the path after a colon.</summary>
    int BundleOf(string path)
    {
        for (var at = path.Split(':')[0]; at != ""; at = at[..Math.Max(at.LastIndexOf('/'), 0)])
            if (indices.TryGetValue(BundleNameConversion.ToBundleName(at), out var index))
                return index;
        return -1;
    }
}

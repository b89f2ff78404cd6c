namespace Brevant;

/// <summary>One asset that the map fetches, by its path in the bundles.</summary>
public interface IMapAsset
{
    string Path { get; }
    bool HasArrived { get; }
    void Load();
    void Forget();
}

public sealed class MapAsset<T>(string path) : IMapAsset
    where T : class
{
    public string Path => path;

    /// <summary>None until it has arrived.</summary>
    public T? Value { get; private set; }
    public bool HasArrived => Value is not null;

    public void Load() => ResourceManager.I.Load<T>(path).ObserveSuccess(loaded => Value = loaded);

    public void Forget() => Value = null;

    public static MapAsset<T>[] All(string folder, IEnumerable<string> files) =>
        [.. files.Select(file => new MapAsset<T>(folder + file))];
}

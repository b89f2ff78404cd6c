using System.Collections;

namespace Brevant;

/// <summary>Loads the assets of its tables. `Wait` doesn't end for an asset that fails: the game tries again, asks the player, or returns to the title.</summary>
public abstract class MapResourceLoader(bool isOpening) : IMapResource
{
    protected readonly bool m_IsOpening = isOpening;

    /// <summary>In the order in which they are fetched.</summary>
    protected abstract IEnumerable<IMapAsset> Assets { get; }

    /// <summary>What the map's opening needs of them.</summary>
    protected virtual IEnumerable<IMapAsset> OpeningAssets => [];

    /// <summary>Paths of assets that other code loads later; they are downloaded beforehand too.</summary>
    protected virtual IEnumerable<string> LaterPaths => [];

    IEnumerable<IMapAsset> Wanted => m_IsOpening ? OpeningAssets : Assets;

    public virtual void Load()
    {
        foreach (var asset in Wanted)
            asset.Load();
    }

    public virtual IEnumerator PreLoad()
    {
        yield break;
    }

    public virtual IEnumerator Wait() => WaitFor(Wanted);

    public virtual string[] PreDownloadList() =>
        m_IsOpening ? [] : [.. Assets.Select(asset => asset.Path), .. LaterPaths];

    public virtual void Dispose()
    {
        foreach (var asset in Assets)
            asset.Forget();
    }

    protected static IEnumerator WaitFor(IEnumerable<IMapAsset> assets)
    {
        foreach (var asset in assets)
            while (!asset.HasArrived)
                yield return null;
    }
}

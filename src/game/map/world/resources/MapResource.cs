/*
 * Gathers the loaders of the map's areas and drives them together. The constructor makes them and
 * `Add` enters each in `m_Listeners`, while the properties give typed access to the same objects.
 * `PreLoad` and `Load` are coroutines, so nothing happens until a caller runs them.
 */
using System.Collections;
using Map.Scripts.Remake;

namespace Brevant;

/// <summary>All that the map game fetches before it begins, by area.</summary>
public class MapResource : IDisposable
{
    readonly List<IMapResource> m_Listeners = [];

    public MapResource(bool isOpening)
    {
        // The order here is the order in which `PreLoad` and the waiting in `Load` go through the
        // loaders.
        GoogleMap = Add(new MapResourceGoogleMap(isOpening));
        Player = Add(new MapResourcePlayer(isOpening));
        Poi = Add(new MapResourcePoi(isOpening));
        Entity = Add(new MapResourceEntity(isOpening));
        Effect = Add(new MapResourceEffect(isOpening));
        Shooting = Add(new MapResourceShooting(isOpening));
        Pelloma = Add(new MapResourcePelloma(isOpening));
        Fishing = Add(new MapResourceFishing(isOpening));
        UI = Add(new MapResourceUI(isOpening));
        Sound = Add(new MapResourceSound(isOpening));
    }

    public MapResourceGoogleMap GoogleMap { get; }
    public MapResourcePlayer Player { get; }
    public MapResourcePoi Poi { get; }
    public MapResourceEntity Entity { get; }
    public MapResourceEffect Effect { get; }
    public MapResourceShooting Shooting { get; }
    public MapResourcePelloma Pelloma { get; }
    public MapResourceFishing Fishing { get; }
    public MapResourceUI UI { get; }
    public MapResourceSound Sound { get; }

    T Add<T>(T loader)
        where T : IMapResource
    {
        m_Listeners.Add(loader);
        return loader;
    }

    public IEnumerator PreLoad()
    {
        // One after the other: a loader's task begins when the one before it has ended.
        foreach (var loader in m_Listeners)
            yield return loader.PreLoad();
    }

    /// <summary>Starts all loaders at once, then waits for each.</summary>
    public IEnumerator Load()
    {
        foreach (var loader in m_Listeners)
            loader.Load();
        // The loads already run side by side, so waiting in turn takes about as long as the
        // slowest.
        foreach (var loader in m_Listeners)
            yield return loader.Wait();
    }

    /// <summary>
    /// Joins the loaders' lists with a built-in one, which counts as empty if it is missing.
    /// Duplicates stay in.
    /// </summary>
    public string[] PreDownloadList() =>
        [
            .. m_Listeners.SelectMany(loader => loader.PreDownloadList()),
            .. BuiltIn.Load<PreDownloadList>("MapDownloadList")?.AssetPaths ?? [],
        ];

    public void Dispose()
    {
        foreach (var loader in m_Listeners)
            loader.Dispose();
        // A second call finds no loaders and does nothing.
        m_Listeners.Clear();
    }
}

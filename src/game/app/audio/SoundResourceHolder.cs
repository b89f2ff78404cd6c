/*
 * Loads sound data and keeps it by id or file name, so that SoundManager can ask for it without
 * waiting. Effects and voices enter their tables only when their load has succeeded, so a failed
 * one can simply be requested again. Music gets its entry at the request, and later callers share
 * that entry's future. Effects and music marked as built in are tried in the program's own
 * resources first, then as bundles. Unload empties every table except the common effects, which
 * only Dispose clears.
 */
using Quorix;
using Quorix.AssetBundles;
using Quorix.FutureEx;

namespace Brevant.Audio;

/// <summary>The sounds that are loaded. The common ones stay; all others go with the scene that loaded them. The loads themselves say what failed: errors reach the caller, not the player.</summary>
public sealed class SoundResourceHolder : IDisposable
{
    public const string BgmAssetPathFormat = "Audio/BGM/BGM_{0:D10}";
    /// <summary>
    /// D10 pads the number to ten digits: id 12 gives Audio/SE/SE_0000000012.
    /// </summary>
    public const string SeAssetPathFormat = "Audio/SE/SE_{0:D10}";
    const string VoiceAssetPathFormat = "Audio/Voice/{0}";

    /// <summary>One piece of music: everybody who wants it waits for the same load.</summary>
    sealed class BgmEntry
    {
        public readonly Future<BgmData> Future = new();
        public BgmData? Data;
        /// <summary>
        /// The bundle that the music came from, released in Unload; null for built-in music and
        /// until the load is done.
        /// </summary>
        public Holder? Holder;
    }

    readonly Dictionary<SoundId.SE, AudioData> m_CommonSeData = [];
    readonly Dictionary<SoundId.SE, AudioData> m_SeData = [];
    readonly Dictionary<SoundId.BGM, BgmEntry> m_BgmData = [];
    readonly Dictionary<string, AudioData> m_VoiceData = [];

    /// <summary>The bundles of music and sounds that don't come with the program.</summary>
    public static IEnumerable<string> PathsOf(IEnumerable<SoundId.BGM> music, IEnumerable<SoundId.SE> sounds) =>
        music
            .Where(id => id > 0 && !AudioUtility.IsBuildInBgm(id))
            .Select(GetBgmPath)
            .Concat(
                sounds
                    .Where(id => id > 0 && !AudioUtility.IsBuildIn(id))
                    .Select(id => string.Format(SeAssetPathFormat, (int)id))
            );

    public static string GetBgmPath(SoundId.BGM id) => string.Format(BgmAssetPathFormat, (int)id);

    public IFuture<bool> LoadCommonSe() =>
        FutureHelper.Combine(AudioUtility.CommonSe.Select(id => (IFuture)LoadSe(id, true)));

    public IFuture<AudioData> LoadSe(SoundId.SE id, bool isCommon = false)
    {
        // Only the chosen table is searched: a common sound requested without isCommon gets its
        // own entry in m_SeData.
        var table = isCommon ? m_CommonSeData : m_SeData;
        if (table.TryGetValue(id, out var known))
            return FutureHelper.Success(known);
        var path = string.Format(SeAssetPathFormat, (int)id);
        // When the built-in load finds nothing, the bundle of the same path is tried instead.
        if (AudioUtility.IsBuildIn(id) && LoadBuiltIn<AudioData>(path) is { } builtIn)
        {
            table.Add(id, builtIn);
            return FutureHelper.Success(builtIn);
        }
        // Two loads of one sound end with the same data.
        return ResourceManager
            .I.Load<AudioData>(path)
            .ManualHandling()
            .Concat(data => table.TryAdd(id, data) ? data : table[id]);
    }

    /// <summary>
    /// The common table wins when both hold the id, and null means not loaded.
    /// </summary>
    public AudioData? GetSeData(SoundId.SE id) =>
        m_CommonSeData.GetValueOrDefault(id) ?? m_SeData.GetValueOrDefault(id);

    public IFuture<BgmData> LoadBgm(SoundId.BGM id)
    {
        if (m_BgmData.TryGetValue(id, out var known))
            return known.Future.Protected();
        var entry = new BgmEntry();
        // Added before the load starts, so that a second request finds it and Fail has something
        // to remove.
        m_BgmData.Add(id, entry);
        var path = GetBgmPath(id);
        if (AudioUtility.IsBuildInBgm(id) && LoadBuiltIn<BgmData>(path) is { } builtIn)
        {
            // Data is set before the future succeeds, so whoever is waiting already finds it
            // through GetBgmData.
            entry.Data = builtIn;
            entry.Future.Success(builtIn);
        }
        else
            LoadBgm(id, entry, path);
        return entry.Future.Protected();
    }

    /// <summary>Null until it is loaded.</summary>
    public BgmData? GetBgmData(SoundId.BGM id) => m_BgmData.GetValueOrDefault(id)?.Data;

    public IFuture<AudioData> LoadVoice(string fileName)
    {
        if (m_VoiceData.TryGetValue(fileName, out var known))
            return FutureHelper.Success(known);
        var load = ResourceManager.I.Load<AudioData>(string.Format(VoiceAssetPathFormat, fileName)).ManualHandling();
        // Pending loads are not shared: two early requests load twice, and the one that finishes
        // last stays in the table.
        load.ObserveSuccess(data => m_VoiceData[fileName] = data);
        return load;
    }

    public AudioData? GetVoiceData(string fileName) => m_VoiceData.GetValueOrDefault(fileName);

    public void UnloadVoice(string fileName) => m_VoiceData.Remove(fileName);

    /// <summary>Unloads all sounds but the common ones.</summary>
    public void Unload()
    {
        m_SeData.Clear();
        m_VoiceData.Clear();
        foreach (var entry in m_BgmData.Values)
        {
            // Ends the shared future of music that may still be loading; the next request for that
            // id makes a new entry.
            entry.Future.Dispose();
            entry.Holder?.Release(unloadAll: false);
        }
        m_BgmData.Clear();
    }

    public void Dispose()
    {
        m_CommonSeData.Clear();
        Unload();
    }

    void LoadBgm(SoundId.BGM id, BgmEntry entry, string path)
    {
        // The asset inside the bundle is named like the last part of the path, but in lower case:
        // bgm_0000000012 for id 12.
        var name = Path.GetFileName(path);
        ResourceManager
            .I.LoadBundle(path)
            .ManualHandling()
            .Observe(
                (holder, error) =>
                {
                    if (error is null)
                        holder
                            .LoadAssetAsync<BgmData>(name.ToLowerInvariant())
                            .Observe((data, missing) => Take(holder, data, missing));
                    else
                        Fail(error);
                }
            );

        void Take(Holder holder, BgmData? data, Exception? error)
        {
            if (error is not null || data is null)
            {
                // A load can end without an error and still bring no data; waiting callers then
                // get this exception.
                error ??= new FileNotFoundException("asset not found " + name);
                AppLog.Sound.Error("load error : " + error.Message);
                Fail(error);
                return;
            }
            entry.Holder = holder;
            entry.Data = data;
            entry.Future.Success(data);
        }

        // The next request tries again.
        void Fail(Exception reason)
        {
            // After an Unload the id may already belong to a newer request, whose entry must stay;
            // so only this load's own entry is removed.
            if (m_BgmData.GetValueOrDefault(id) == entry)
                m_BgmData.Remove(id);
            entry.Future.Fail(reason);
        }
    }

    /// <summary>
    /// Null is logged here but not thrown, which lets the callers go on to the bundle.
    /// </summary>
    static T? LoadBuiltIn<T>(string path)
        where T : class
    {
        var data = BuiltIn.Load<T>(path);
        if (data is null)
            AppLog.Sound.Error("Resource Load Error:" + path);
        return data;
    }
}

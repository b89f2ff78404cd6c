/*
 * Describes what a live needs before it starts and turns that into names of assets to load.
 * `GetAssetNames` joins the models of the performers, stages, colours, listed paths, shared and
 * per-game service assets, music and ornament bundles into one lazy sequence. The per-game part
 * comes from the static `GetServiceAssetPath`, which can also be called with settings from
 * elsewhere. Films go separately through `GetMovies`.
 */
using Brevant.Audio;
using Brevant.Live;
using Brevant.Share;

namespace Brevant.Net;

/// <summary>The resources that must be loaded before a live starts.</summary>
[Serializable]
public class LiveInitialize
{
    public int LiveId;
    public int BgmId;
    public int StageId;
    public LiveStage LiveStage;
    public LiveStage[] LiveStages;
    public CommonItem CostItem;
    public string RankingId;
    public LiveGameSettingForUser[] LiveGameSettingList;
    public Movie OpeningMovie;
    public long[] SingTimelineAssetIds;
    public long[] SingColorAssetIds;
    public string[] AssetPaths;

    /// <summary>The opening's film, or none.</summary>
    public Movie[] GetMovies() =>
        OpeningMovie is null ? [] : [new Movie { Name = OpeningMovie.Name, Version = OpeningMovie.Version }];

    /// <summary>All that must be loaded before the live starts.</summary>
    public IEnumerable<string> GetAssetNames(LiveForUser liveData)
    {
        // As an iterator, the method runs nothing until it is enumerated, and enumerating it again
        // repeats the loading. Errors also surface there, not at the call.
        var characters = CharacterData.Load();
        // Models are taken for everyone on the stage, so `PellomaIds` must not be null; the steps
        // below use only `PellomaId`.
        foreach (var path in liveData.PellomaIds.SelectMany(characters.GetModelPath))
            yield return path;
        foreach (var stage in LiveStages ?? [])
            yield return stage.Path;
        // Padded to six digits: 42 gives `Live/Stage/ColorData/000042`.
        foreach (var colors in SingColorAssetIds ?? [])
            yield return $"Live/Stage/ColorData/{colors:D6}";
        foreach (var path in AssetPaths ?? [])
            yield return path;
        // The shared data gets 0 where the per-game loop passes the id of a setting. If there is
        // none, nothing is added.
        foreach (var path in ServiceAssetData.LoadCommon()?.GetAssetPath(0, liveData.PellomaId) ?? [])
            yield return path;
        foreach (var path in GetServiceAssetPath(liveData.PellomaId))
            yield return path;
        // Ids count from 1, so 0 means no music. Duplicates are kept: a game with the same `BgmId`
        // as the live yields that path a second time.
        if (BgmId >= 1)
            yield return string.Format(SoundResourceHolder.BgmAssetPathFormat, BgmId);
        foreach (var name in OrnamentBundles(liveData.PellomaId))
            yield return name;
    }

    public IEnumerable<string> GetServiceAssetPath(int pellomaId) =>
        GetServiceAssetPath(pellomaId, LiveGameSettingList);

    /// <summary>What the games need, each with its music.</summary>
    public static IEnumerable<string> GetServiceAssetPath(int pellomaId, LiveGameSettingForUser[] settings)
    {
        // `settings` must not be null; an empty array yields nothing.
        foreach (var setting in settings)
        {
            // A type without service data adds no paths here, but its music below is still
            // yielded.
            foreach (var path in ServiceAssetData.Load(setting.Type)?.GetAssetPath(setting.Id, pellomaId) ?? [])
                yield return path;
            if (setting.BgmId >= 1)
                yield return string.Format(SoundResourceHolder.BgmAssetPathFormat, setting.BgmId);
        }
    }

    /// <summary>Viewers may dress the performer in anything that there is.</summary>
    static IEnumerable<string> OrnamentBundles(int pellomaId)
    {
        // For id 3 the prefixes are `ornamenticon/3/`, `character/accessory/` and
        // `character/model/203`. The slash after the id keeps 3 from matching 31; the model prefix
        // has none, so whatever follows 203 matches.
        string[] folders = [$"ornamenticon/{pellomaId}/", "character/accessory/", $"character/model/2{pellomaId:D2}"];
        // Without a valid `ResourceManager` the result is empty rather than an error.
        var names = ResourceManager.IsValid() ? ResourceManager.I.GetBundleNames() : null;
        return (names ?? []).Where(name => folders.Any(folder => name.StartsWith(folder, StringComparison.Ordinal)));
    }
}

/// <summary>The scene on which a live takes place.</summary>
[Serializable]
public class LiveStage
{
    public int LiveStageId;
    public int ModelId;
    public string Name;
    public int? ColorAssetId;
    public StageInitializeType[] InitTypeList;
    public bool? IsManualOperation;

    /// <summary>
    /// Built from `ModelId`, not `LiveStageId`, and padded to seven digits: 12 gives
    /// `Live/Scenes/LiveStage_0000012`.
    /// </summary>
    public string Path => $"Live/Scenes/LiveStage_{ModelId:D7}";
}

public enum StageInitializeType
{
    SetUpAudio = 1,
}

/// <summary>A film by its name.</summary>
[Serializable]
public class Movie
{
    public string Name;
    public int Version;
}

[Serializable]
public class LiveGameSettingForUser
{
    public int Id;
    public LiveGameType Type;
    public int BgmId;
    public int[] LiveShopCategoryList;
}

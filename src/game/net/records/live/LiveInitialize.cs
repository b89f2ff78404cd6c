namespace Brevant.Net;

/// What must be loaded before a live starts.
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

    /// The opening's film, or none.
    public Movie[] GetMovies() => OpeningMovie == null ? [] : [new Movie { Name = OpeningMovie.Name, Version = OpeningMovie.Version }];
}

/// The scene on which a live takes place.
[Serializable]
public class LiveStage
{
    public int LiveStageId;
    public int ModelId;
    public string Name;
    public int? ColorAssetId;
    public StageInitializeType[] InitTypeList;
    public bool? IsManualOperation;

    public string Path => $"Live/Scenes/LiveStage_{ModelId:D7}";
}

public enum StageInitializeType { SetUpAudio = 1 }

/// A film by its name.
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

namespace Brevant.Net;

[Serializable]
public class LiveArchive : ILiveInfoData
{
    public int LiveArchiveId;
    public LiveForUser Live;
    public string Title;
    public int PellomaId;
    public int[] PellomaIds;
    public string Description;
    public string AssetPath;
    public int ThumbnailId;
    public string ThumbnailUrl;
    public string ThumbnailPath;
    public LiveTag[] Tags;
    public LiveTagInfo[] TagInfos;
    public LiveArchiveCategory[] Categories;
    public CommonItem CostItem;
    public bool CanPlayGame;

    /// <summary>Milliseconds.</summary>
    public long PlayTime;
    public int PlayableHour;
    public DateTime? ExpiredAt;
    public DateTime? EndAt;

    public long PlayTimeSeconds => PlayTime / 1000;

    /// <summary>Returns the play time as text, without hours below one.</summary>
    public string GetPlayTime() =>
        TimeSpan.FromSeconds(PlayTimeSeconds).ToString(PlayTimeSeconds >= 3600 ? @"hh\:mm\:ss" : @"mm\:ss");

    public string GetEndTime(string format) => LiveForUser.GetDate(EndAt, format);

    public LiveStatusState GetLiveStatusState() => LiveStatusState.Finish;

    /// <summary>1 for an archive without a live.</summary>
    public int GetLiveId() => Live?.Id ?? 1;

    public int GetLiveArchiveId() => LiveArchiveId;

    public int GetPellomaId() => PellomaId;

    public int[] GetPellomaIds() => PellomaIds;

    public string GetAssetPath() => AssetPath;

    public string GetChannelId() => Live.ChannelId;
}

public enum LiveArchiveCategory
{
    Recommend = 1,
    OnAir = 2,
    ReAir = 3,
    Game = 4,
    Talk = 5,
    Letter = 6,
    Dance = 7,
    Music = 8,
    Hot = 9,
    Digest = 10,
    LimitedTime = 11,
    New = 12,
}

[Serializable]
public class UserLiveArchive
{
    public int LiveArchiveId;
    public bool Unlocked;
    public DateTime PlayExpiredAt;

    /// <summary>Where the user left off.</summary>
    public long SeekTime;
}

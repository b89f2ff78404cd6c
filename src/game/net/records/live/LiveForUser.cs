namespace Brevant.Net;

/// <summary>A live as lists and the live itself show it.</summary>
[Serializable]
public class LiveForUser : ILiveInfoData
{
    /// <summary>True once its pop-up was shown.</summary>
    [NonSerialized]
    public bool m_hasShowPopup;
    public int Id;
    public string Title;

    /// <summary>Whose live it is; `PellomaIds` are all who are on the stage.</summary>
    public int PellomaId;
    public int[] PellomaIds;
    public string Description;
    public int ThumbnailId;
    public string ThumbnailUrl;
    public string ThumbnailPath;
    public string PushTitle;
    public string PushBody;
    public string ShareMsgLiveMenu;
    public string ShareMsgLiveAr;
    public LiveTag[] Tags;
    public LiveTagInfo[] TagInfos;
    public bool Pickup;
    public bool VisibleOnTimeline;
    public CommonItem CostItem;
    public DateTime? OnAirScheduleStartAt;
    public DateTime? OnAirScheduleEndAt;
    public string SyncRoomId;
    public string ChannelId;
    public int? CrackerCount;
    public LiveStatusState State;
    public LiveErrorInfo ErrorInfo;
    public bool Purchased;

    static readonly System.Globalization.CultureInfo Japanese = new("ja-JP");

    public string ThumbnailAssetPath => "Textures/LiveSelect/Thumbnail";

    public bool PopedUp => m_hasShowPopup;

    public void OnPopup() => m_hasShowPopup = true;

    /// <summary>True when the live is on, its pop-up wasn't shown yet, and the user has the ticket if it needs one.</summary>
    public bool CanPopup() =>
        !m_hasShowPopup
        && State is (LiveStatusState.Live or LiveStatusState.LivePrivate or LiveStatusState.Ready)
        && (CostItem is null || !CostItem.IsLimitedTicket() || CostItem.IsEnoughCost());

    public bool IsOnAired =>
        State is LiveStatusState.Live or LiveStatusState.LivePrivate or LiveStatusState.Ready or LiveStatusState.After;

    public bool IsTrouble => State == LiveStatusState.Error;

    public string GetCrackerCount() => CrackerCount?.ToString("#,0", Japanese) ?? "";

    /// <summary>Days and months have their Japanese names. The time must be present.</summary>
    public static string GetDate(DateTime? date, string format) => date!.Value.ToString(format, Japanese);

    public static string GetTime(DateTime? time, string format) => GetDate(time, format);

    public string GetLiveScheduleDate(string format) => GetDate(OnAirScheduleStartAt, format);

    public string GetLiveScheduleStartTime(string format) => GetTime(OnAirScheduleStartAt, format);

    /// <summary>The format takes the start and the end.</summary>
    public string GetLiveScheduleTime(string format) =>
        string.Format(format, GetTime(OnAirScheduleStartAt, "HH:mm"), GetTime(OnAirScheduleEndAt, "HH:mm"));

    public LiveStatusState GetLiveStatusState() => State;

    public int GetLiveId() => Id;

    public int GetLiveArchiveId() => 0;

    public int GetPellomaId() => PellomaId;

    public int[] GetPellomaIds() => PellomaIds;

    public string GetAssetPath() => "";

    public string GetChannelId() => ChannelId;

    /// <summary>True for a featured live, until its end.</summary>
    public bool IsPickUp => Pickup && TimeManager.I.CurrentTime < OnAirScheduleEndAt;
}

public enum LiveStatusState
{
    Init = 0,
    Live = 1,
    LivePrivate = 2,
    Finish = 3,
    Error = 4,
    Discontinued = 5,
    Ready = 6,
    After = 7,
}

public enum LiveType
{
    None = 0,
    Dorne = 1,
    Cdn = 2,
}

public enum LiveTag
{
    Recommend = 1,
    OnAir = 2,
    ReAir = 3,
    Game = 4,
    Talk = 5,
    Letter = 6,
    Dance = 7,
    Music = 8,
}

[Serializable]
public class LiveTagInfo
{
    public string Text;
    public string ColorCode;
}

[Serializable]
public class LiveErrorInfo
{
    public LiveErrorInfoType Type;
    public int NewsId;
}

public enum LiveErrorInfoType
{
    None = 0,
    Interruption = 1,
    Discontinued = 2,
}

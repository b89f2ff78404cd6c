/*
 * Collects small records without behaviour: heartbeat and failure reports, point descriptions, log
 * entries, and settings for ranking updates and for uploads of archives, CDN chunks and messages.
 * They don't refer to one another, so each can be changed alone, as long as its sender and
 * receiver agree.
 */
namespace Brevant.Net;

[Serializable]
public class LiveHeartbeat
{
    public string UserId;
    /// <summary>
    /// Kept as unparsed text; nothing in the record checks its form.
    /// </summary>
    public string Params;
}

/// <summary>Why a viewer fell out of a live.</summary>
[Serializable]
public class LiveFailInfo
{
    public string LiveStatusId;
    public string UserId;
    /// <summary>
    /// Null when the failure has no code, which keeps that case apart from a code of 0.
    /// </summary>
    public int? ErrorCode;
    public PlayQuality PlayQuality;
    public DateTime NoticedAt;
}

[Serializable]
public class LivePointDescription
{
    public LivePointDescriptionType Type;
    public string Params;
}

public enum LivePointDescriptionType
{
    Default = 1,
    Bingo = 2,
}

[Serializable]
public class LiveRankingUpdateSetting
{
    public float RankingUpdateWait;
    public float RankingUpdateInterval;
}

[Serializable]
public class RuravazoLiveCdnUploadSetting
{
    public int ChunkTime;
    public int InitialSequence;
}

[Serializable]
public class RuravazoLogInfo
{
    public string Message;
    public string Detail;
    public RuravazoLogLevel LogLevel;
    public DateTime OccurredAt;
}

/// <summary>
/// The values rise with severity, so a threshold such as `&gt;= Warning` works; new levels must
/// keep that order.
/// </summary>
public enum RuravazoLogLevel
{
    Notice = 1,
    Warning = 2,
    Error = 3,
}

[Serializable]
public class UploadLiveArchiveSetting
{
    public int LiveId;
    public int ChunkTime;
    public int DataNumber;
}

[Serializable]
public class UploadMessageSetting
{
    public string UserId;
    public int PellomaId;
    public string PellomaGiftMessageUserId;
    public string Id;
    public int StageId;
    public int MotionId;
}

[Serializable]
public class UploadNewsMessageSetting
{
    public EditMessageType Type;
    public string Id;
}

[Serializable]
public class UploadPublicMessageSetting
{
    public int PellomaId;
    public EditMessageType Type;
    public string Id;
}

[Serializable]
public class UploadSpecialMessageSetting
{
    public int PellomaId;
    public EditMessageType Type;
    public string Id;
}

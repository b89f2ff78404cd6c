/*
 * Pairs endpoint classes with the records they send and receive: the heartbeat of a live, results
 * of games, an opinion post and a stream permission check. An endpoint only hands its HTTP method
 * and path to the `Api` base, and the type arguments tie it to its request and response. The
 * heartbeat reports how the live plays, and its answer brings the wait until the next one along
 * with the current live, points and delay settings. Apart from the heartbeat, the endpoints carry
 * `IApiRuravazoRetryable`.
 */
using Quorix.Net;

namespace Brevant.Net;

public class LiveHeartbeatHeartbeatApi()
    : Api<LiveHeartbeatHeartbeatRequest, LiveHeartbeatHeartbeatResponse>(
        ApiMethod.Post,
        "/api/live-heartbeat/heartbeat"
    );

[Serializable]
public class LiveHeartbeatHeartbeatRequest
{
    public int LiveId;
    public LiveType LiveType;
    /// <summary>
    /// `PlayQuality` has a `LiveId` and `LiveType` of its own. Nothing in these records copies them
    /// from the fields above, so the sender fills both places.
    /// </summary>
    public PlayQuality PlayQuality;
}

[Serializable]
public class LiveHeartbeatHeartbeatResponse : ResponseBase, IMaxRetryAfterResponse, IHeartbeatableResponse
{
    public int NextHeartbeatIntervalSeconds;

    /// <summary>Seconds, as `CurrentRealUnixtime` is.</summary>
    public long CurrentUnixtime;
    public long CurrentRealUnixtime;
    public RankingUser MyRankingUser;
    public int RequestDelayMilliSeconds;
    public RequestDelaySetting[] RequestDelaySettings;
    public LiveForUser Live;
    public CdnResource CdnResource;
    public int MaxRetryAfter;
    public int TotalPoint;
    public int GrantedPoint;
    public DeviceSyncInfo DeviceSyncInfo;
    public LivePickup Pickup;

    /// <summary>
    /// C# interfaces can't be met by fields, so this method and `Interval` expose the plain fields
    /// that the answer fills.
    /// </summary>
    public int GetMaxRetryAfter() => MaxRetryAfter;

    /// <summary>
    /// In seconds, passed on unchanged: a received 0 stays 0, with no lower limit applied.
    /// </summary>
    public int Interval => NextHeartbeatIntervalSeconds;

    /// <summary>
    /// Both conditions must hold: a total of 120 with 5 granted gives true, but 120 with 0 granted,
    /// or 0 with 5 granted, gives false. An answer without these fields leaves both at 0 and so
    /// gives false.
    /// </summary>
    public bool IsForceUpdateLivePoint => TotalPoint >= 1 && GrantedPoint > 0;
}

public class LiveGamePersistForcePerfectScoreApi()
    : Api<LiveGamePersistForcePerfectScoreRequest, LiveGamePersistForcePerfectScoreResponse>(
        ApiMethod.Post,
        "/api/live-game/persist-force-perfect-score"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class LiveGamePersistForcePerfectScoreRequest
{
    public int LiveId;
}

[Serializable]
public class LiveGamePersistForcePerfectScoreResponse : ResponseBase
{
    public int TotalPoint;
    public int GrantedPoint;
}

public class FieldBattleResultApi()
    : Api<FieldBattleResultRequest, FieldBattleResultResponse>(ApiMethod.Get, "/api/field-battle/result"),
        IApiRuravazoRetryable;

[Serializable]
public class FieldBattleResultRequest
{
    public int LiveId;
}

[Serializable]
public class FieldBattleResultResponse : ResponseBase
{
    public int Point;
    public int TotalPoint;
}

public class FruitsResultApi()
    : Api<FruitsResultRequest, FruitsResultResponse>(ApiMethod.Get, "/api/fruits/result"),
        IApiRuravazoRetryable;

[Serializable]
public class FruitsResultRequest
{
    public int LiveId;
}

[Serializable]
public class FruitsResultResponse : ResponseBase
{
    public int Point;
    public int TotalPoint;
}

public class OpinionPostApi()
    : Api<OpinionPostRequest, OpinionPostResponse>(ApiMethod.Post, "/api/opinion/post"),
        IApiRuravazoRetryable;

[Serializable]
public class OpinionPostRequest
{
    public string Message;
}

[Serializable]
public class OpinionPostResponse : ResponseBase
{
    public bool Posted;
}

public class RuravazoAllowStreamApi()
    : Api<RuravazoAllowStreamRequest, RuravazoAllowStreamResponse>(ApiMethod.Get, "/api/ruravazo/allow-stream"),
        IApiRuravazoRetryable;

[Serializable]
public class RuravazoAllowStreamRequest
{
    public string Token;
}

[Serializable]
public class RuravazoAllowStreamResponse : ResponseBase
{
    /// <summary>
    /// False is also the default of the field, so an answer that leaves it out reads as not
    /// allowed.
    /// </summary>
    public bool Allow;
    public string UserId;
}

/// <summary>How well a live played, for the people who run the servers.</summary>
[Serializable]
public class PlayQuality
{
    public int LiveId;
    public LiveType LiveType;
    public bool Started;
    public int Playtime;
    public bool Fallbacked;
    public int RejoinCount;
    /// <summary>
    /// `Playtime` exists both on the whole and on each interval; no code here sums the intervals or
    /// checks that they agree.
    /// </summary>
    public IntervalPlayQuality[] IntervalPlayQualities;
}

[Serializable]
public class IntervalPlayQuality
{
    public int PacketLoss;
    public int AudioBufferingTick;
    public int Playtime;
    public int MaxSilentTime;
    /// <summary>
    /// Nullable, so that no value stays distinct from 0. The plain counters around it can't show
    /// that difference.
    /// </summary>
    public int? LastNoticedTime;
    public int VoiceBufferingSizeParameter;
    public int VoiceBufferingCount;
    public int MaxVoiceBufferingSize;
    public int BackgroundCount;
}

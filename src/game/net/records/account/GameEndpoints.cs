/*
 * Declares the calls that start a session and keep it up to date: provision, title, top, initial
 * assets, manifest check, heartbeat, game info, notification and time. Each API class only hands
 * its verb, path and flags to the Api base class, and its request and response types fix what goes
 * out and comes back. Provision leads on to the master tables, since its version, platform and
 * summaries are what a FixedDataLoadRequest needs. Two responses also expose the wait before the
 * next heartbeat through IHeartbeatableResponse.
 */
using Quorix.Net;

namespace Brevant.Net;

/// <summary>
/// Leaves authorize at its default, unlike the title, top, initial assets and heartbeat calls,
/// which pass false.
/// </summary>
public class GameProvisionApi()
    : Api<GameProvisionRequest, GameProvisionResponse>(ApiMethod.Get, "/api/game/provision"),
        IApiRuravazoRetryable;

[Serializable]
public class GameProvisionRequest;

[Serializable]
public class GameProvisionResponse : ResponseBase, IMaxRetryAfterResponse
{
    public string Hash;
    public bool RecommendVersionUpdate;
    public DateTime Time;

    /// <summary>Milliseconds.</summary>
    public int MaxRetryAfter;
    public bool IsExcessiveVrUser;
    public bool IsStopUserRegister;
    public ImportantNews TwitterContent;
    /// <summary>
    /// Goes with FixedDataPlatformType below: together with the Type of a summary they fill the
    /// three fields of a FixedDataLoadRequest.
    /// </summary>
    public int FixedDataVersion;

    /// <summary>The master tables of the version; the client loads those it doesn't have.</summary>
    public FixedDataSummary[] FixedDataSummaries;
    public FixedDataPlatformType FixedDataPlatformType;

    /// <summary>
    /// An interface can't demand a field, so this method hands the field's value, still in
    /// milliseconds, to code that knows only IMaxRetryAfterResponse. A value of 3000 means three
    /// seconds.
    /// </summary>
    public int GetMaxRetryAfter() => MaxRetryAfter;
}

public class GameTitleApi()
    : Api<GameTitleRequest, GameTitleResponse>(ApiMethod.Get, "/api/game/title", authorize: false),
        IApiRuravazoRetryable;

[Serializable]
public class GameTitleRequest;

[Serializable]
public class GameTitleResponse : ResponseBase
{
    public Movie Movie;
    public bool IsPlayMovie;
    public Splash Splash;
    /// <summary>
    /// A number here, while Splash.BgmId is a string, so the two can't be compared without a
    /// conversion.
    /// </summary>
    public int BgmId;
    public string Copyright;
}

/// <summary>
/// Passes authorize: false although its response has room for a LoginDataSet, the type that
/// UserTopApi also returns. Code that reads it here has to allow for the field being null.
/// </summary>
public class GameTopApi()
    : Api<GameTopRequest, GameTopResponse>(ApiMethod.Get, "/api/game/top", authorize: false),
        IApiRuravazoRetryable;

[Serializable]
public class GameTopRequest;

[Serializable]
public class GameTopResponse : ResponseBase
{
    public Enemy TutorialEnemy;
    public GiftItem TutorialGiftItem;
    public CdnResource TutorialCdnResource;
    public CdnResource[] TutorialCdnResourceList;
    public GiftItem[] TutorialLiveGiftItemList;
    public OrnamentItem[] TutorialLiveOrnamentItemList;
    public OrnamentItemSet[] TutorialLiveOrnamentItemSetList;
    public Equipment[] TutorialEquipments;
    public TextureType TutorialTextureType;
    public TutorialLiveDataSet[] TutorialLiveDataList;
    public Tip[] Tips;
    public LoginDataSet LoginDataSet;
}

public class GameInitialAssetsApi()
    : Api<GameInitialAssetsRequest, GameInitialAssetsResponse>(
        ApiMethod.Get,
        "/api/game/initial-assets",
        authorize: false
    ),
        IApiRuravazoRetryable;

[Serializable]
public class GameInitialAssetsRequest;

[Serializable]
public class GameInitialAssetsResponse : ResponseBase
{
    public string[] Assets;
}

/// <summary>
/// The request and response are both empty: the work hangs on checkAssetBundleManifest, which no
/// other call in this group passes.
/// </summary>
public class GameCheckManifestApi()
    : Api<GameCheckManifestRequest, GameCheckManifestResponse>(
        ApiMethod.Get,
        "/api/game/check-manifest",
        checkAssetBundleManifest: true
    ),
        IApiRuravazoRetryable;

[Serializable]
public class GameCheckManifestRequest;

[Serializable]
public class GameCheckManifestResponse : ResponseBase;

/// <summary>
/// Passes ignoreError, as TimeTopApi does, so callers shouldn't rely on it to report a failure. The
/// response adds nothing to ResponseBase, so it brings no new interval either.
/// </summary>
public class GameHeartbeatApi()
    : Api<GameHeartbeatRequest, GameHeartbeatResponse>(
        ApiMethod.Get,
        "/api/game/heartbeat",
        authorize: false,
        ignoreError: true
    ),
        IApiRuravazoRetryable;

[Serializable]
public class GameHeartbeatRequest;

[Serializable]
public class GameHeartbeatResponse : ResponseBase;

public class GameUpdateGameInfoApi()
    : Api<GameUpdateGameInfoRequest, GameUpdateGameInfoResponse>(ApiMethod.Get, "/api/game/update-game-info"),
        IApiRuravazoRetryable;

[Serializable]
public class GameUpdateGameInfoRequest;

[Serializable]
public class GameUpdateGameInfoResponse : ResponseBase, IHeartbeatableResponse
{
    public GeneralNotification GeneralNotification;
    public LiveForUser[] LiveList;
    public int NextHeartbeatIntervalSeconds;
    public TimeLimitedNamedAreaEventInfo TimeLimitedNamedAreaEventInfo;
    /// <summary>
    /// Null when no live is named, which differs from an id of 0.
    /// </summary>
    public int? ListTopBannerLiveId;
    public DeviceSyncInfo DeviceSyncInfo;
    public HomeLiveThumbnail LiveThumbnail;
    public RequestDelaySetting[] RequestDelaySettings;

    /// <summary>
    /// Gives the scheduler the same number in seconds, with no conversion: 30 in the field is an
    /// Interval of 30. MaxRetryAfter above is in milliseconds, so the two must not be mixed.
    /// </summary>
    public int Interval => NextHeartbeatIntervalSeconds;
}

public class GeneralNotificationReceiveApi()
    : Api<GeneralNotificationReceiveRequest, GeneralNotificationReceiveResponse>(
        ApiMethod.Get,
        "/api/general-notification/receive"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class GeneralNotificationReceiveRequest;

[Serializable]
public class GeneralNotificationReceiveResponse : ResponseBase, IHeartbeatableResponse
{
    public GeneralNotification GeneralNotification;
    public int NextHeartbeatIntervalSeconds;

    public int Interval => NextHeartbeatIntervalSeconds;
}

public class TimeTopApi()
    : Api<TimeTopRequest, TimeTopResponse>(ApiMethod.Get, "/api/time/top", ignoreError: true),
        IApiRuravazoRetryable;

[Serializable]
public class TimeTopRequest;

/// <summary>
/// Carries two clocks, Time and RealTime, each as a date and as a number. A reader must stay with
/// one of them, as nothing here makes the two equal.
/// </summary>
[Serializable]
public class TimeTopResponse : ResponseBase
{
    public DateTime Time;
    public long Unixtime;
    public DateTime RealTime;
    public long RealUnixtime;
}

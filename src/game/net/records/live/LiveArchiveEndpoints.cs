using Quorix.Net;

namespace Brevant.Net;

public class LiveArchiveListApi()
    : Api<LiveArchiveListRequest, LiveArchiveListResponse>(ApiMethod.Get, "/api/live-archive/list"),
        IApiRuravazoRetryable;

[Serializable]
public class LiveArchiveListRequest;

[Serializable]
public class LiveArchiveListResponse : ResponseBase
{
    public LiveArchive[] LiveArchiveList;
    public UserLiveArchive[] UserLiveArchiveList;
}

public class LiveArchiveShowApi()
    : Api<LiveArchiveShowRequest, LiveArchiveShowResponse>(
        ApiMethod.Post,
        "/api/live-archive/show",
        checkAssetBundleManifest: true
    ),
        IApiRuravazoRetryable;

[Serializable]
public class LiveArchiveShowRequest
{
    public int LiveArchiveId;
    public LiveSettingLog Log;
}

[Serializable]
public class LiveArchiveShowResponse : ResponseBase
{
    public LiveDataSet LiveDataSet;
    public LiveInitialize LiveInitialize;
    public RequestDelaySetting[] RequestDelaySettings;
}

public class LiveArchiveHeartbeatApi()
    : Api<LiveArchiveHeartbeatRequest, LiveArchiveHeartbeatResponse>(ApiMethod.Post, "/api/live-archive/heartbeat"),
        IApiRuravazoRetryable;

[Serializable]
public class LiveArchiveHeartbeatRequest
{
    public int LiveArchiveId;
    public LiveArchiveShowLog Log;
}

[Serializable]
public class LiveArchiveHeartbeatResponse : ResponseBase
{
    public CdnResource CdnResource;
    public int NextHeartbeatIntervalSeconds;
}

public class LiveArchiveEndApi()
    : Api<LiveArchiveEndRequest, LiveArchiveEndResponse>(ApiMethod.Post, "/api/live-archive/end"),
        IApiRuravazoRetryable;

[Serializable]
public class LiveArchiveEndRequest
{
    public int LiveArchiveId;
    public LiveArchiveShowLog Log;
}

[Serializable]
public class LiveArchiveEndResponse : ResponseBase;

public class LiveArchiveBuyApi()
    : Api<LiveArchiveBuyRequest, LiveArchiveBuyResponse>(ApiMethod.Post, "/api/live-archive/buy"),
        IApiRuravazoRetryable;

[Serializable]
public class LiveArchiveBuyRequest
{
    public int LiveArchiveId;
}

[Serializable]
public class LiveArchiveBuyResponse : ResponseBase
{
    public UserLiveArchive UserLiveArchive;
}

[Serializable]
public class LiveArchiveShowLog
{
    public TimeSkipLog[] SkipLogs;
    public int EndTime;
}

[Serializable]
public class TimeSkipLog
{
    public int BeforeTime;
    public int AfterTime;
    public int? AfterChapterSkip;
}

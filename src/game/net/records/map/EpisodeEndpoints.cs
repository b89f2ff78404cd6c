/*
 * Binds the calls that list, start, read and end episodes and stories, and holds their payloads.
 * The list is a GET; the calls that report progress are POSTs. Main episodes can end through two
 * paths, the plain one and the signboard one, and side episodes and stories have end calls of
 * their own. The calls that can raise kizuna points report the change through the shared
 * KizunaPointUp, next to the items it earned.
 */
using Quorix.Net;

namespace Brevant.Net;

public class EpisodeListApi()
    : Api<EpisodeListRequest, EpisodeListResponse>(ApiMethod.Get, "/api/episode/list"),
        IApiRuravazoRetryable;

[Serializable]
public class EpisodeListRequest;

[Serializable]
public class EpisodeListResponse : ResponseBase
{
    public MainEpisodeSet[] MainEpisodeSetList;
    public SideEpisodeSet[] SideEpisodeSetList;
}

public class EpisodeStartApi()
    : Api<EpisodeStartRequest, EpisodeStartResponse>(ApiMethod.Post, "/api/episode/start"),
        IApiRuravazoRetryable;

[Serializable]
public class EpisodeStartRequest
{
    public int MainEpisodeId;
}

[Serializable]
public class EpisodeStartResponse : ResponseBase
{
    public MainEpisode MainEpisode;
    /// <summary>
    /// Filled apart from the single MainEpisode above and LatestMainEpisode below; nothing in this
    /// class keeps the three in step.
    /// </summary>
    public MainEpisode[] MainEpisodes;
    public UserMainEpisode[] UserMainEpisodes;
    public MainEpisode LatestMainEpisode;
    public UserMainEpisode LatestUserMainEpisode;
}

public class EpisodeEndApi()
    : Api<EpisodeEndRequest, EpisodeEndResponse>(ApiMethod.Post, "/api/episode/end"),
        IApiRuravazoRetryable;

[Serializable]
public class EpisodeEndRequest
{
    public int MainEpisodeId;
}

[Serializable]
public class EpisodeEndResponse : ResponseBase
{
    public CommonItem[] TotalDropItems;
    public KizunaPointUp KizunaPointUp;
    public CommonItem[] RewardCommonItemsForKizunaPoint;
    public MainEpisode NextEpisode;
    public UserMainEpisode NextUserMainEpisode;
}

/// <summary>
/// Ends a main episode like EpisodeEndApi, but also sends a position and gets back map content,
/// such as spawn locations, treasures and quests, besides the drops and the next episode.
/// </summary>
public class EpisodeEndForSignboardApi()
    : Api<EpisodeEndForSignboardRequest, EpisodeEndForSignboardResponse>(
        ApiMethod.Post,
        "/api/episode/end-for-signboard"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class EpisodeEndForSignboardRequest
{
    public int MainEpisodeId;
    public double Latitude;
    public double Longitude;
}

[Serializable]
public class EpisodeEndForSignboardResponse : ResponseBase
{
    /// <summary>
    /// Type, Text and AssetPath describe the signboard; the fields from TotalDropItems to
    /// NextUserMainEpisode repeat those of EpisodeEndResponse, so a change to one usually concerns
    /// the other.
    /// </summary>
    public SignboardType Type;
    public string Text;
    public string AssetPath;
    public CommonItem[] TotalDropItems;
    public KizunaPointUp KizunaPointUp;
    public CommonItem[] RewardCommonItemsForKizunaPoint;
    public MainEpisode NextEpisode;
    public UserMainEpisode NextUserMainEpisode;
    public NamedAreaCommon[] NamedAreas;
    public SpawnLocation[] SpawnLocations;
    public Treasure[] Treasures;
    public Quest[] OpenedQuests;
    public QuestLocation[] OpenQuestLocations;
}

public class EpisodeReadApi()
    : Api<EpisodeReadRequest, EpisodeReadResponse>(ApiMethod.Post, "/api/episode/read"),
        IApiRuravazoRetryable;

[Serializable]
public class EpisodeReadRequest
{
    /// <summary>
    /// Named EpisodeId, where the start and end requests say MainEpisodeId.
    /// </summary>
    public int EpisodeId;
}

[Serializable]
public class EpisodeReadResponse : ResponseBase;

public class EpisodeReceiveKizunaPointApi()
    : Api<EpisodeReceiveKizunaPointRequest, EpisodeReceiveKizunaPointResponse>(
        ApiMethod.Post,
        "/api/episode/receive-kizuna-point"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class EpisodeReceiveKizunaPointRequest
{
    public int EpisodeId;
}

[Serializable]
public class EpisodeReceiveKizunaPointResponse : ResponseBase
{
    public KizunaPointUp KizunaPointUp;
    /// <summary>
    /// Holds what other responses call RewardCommonItemsForKizunaPoint, so code shared between them
    /// cannot rely on one field name.
    /// </summary>
    public CommonItem[] RewardCommonItems;
}

public class SideEpisodeEndApi()
    : Api<SideEpisodeEndRequest, SideEpisodeEndResponse>(ApiMethod.Post, "/api/side-episode/end"),
        IApiRuravazoRetryable;

[Serializable]
public class SideEpisodeEndRequest
{
    public int SideEpisodeId;
    public double Latitude;
    public double Longitude;
}

[Serializable]
public class SideEpisodeEndResponse : ResponseBase
{
    public CommonItem[] TotalDropItems;
    /// <summary>
    /// The episodes and the user's records of them come as two arrays. Nothing here ties them by
    /// index, so match them by id rather than by position.
    /// </summary>
    public SideEpisode[] UnlockedSideEpisodes;
    public UserSideEpisode[] UnlockedUserSideEpisodes;
    public KizunaPointUp KizunaPointUp;
    public CommonItem[] RewardCommonItemsForKizunaPoint;
}

public class StoryEndApi()
    : Api<StoryEndRequest, StoryEndResponse>(ApiMethod.Post, "/api/story/end"),
        IApiRuravazoRetryable;

[Serializable]
public class StoryEndRequest
{
    /// <summary>
    /// A string, unlike the int ids of main and side episodes.
    /// </summary>
    public string StoryId;
    public bool IsSkip;
    public TimeSkipLog[] SkipLogs;
}

[Serializable]
public class StoryEndResponse : ResponseBase
{
    public bool IsShowInAppReview;
}

/// <summary>
/// Shared by four responses: both main episode ends, the side episode end and the kizuna point
/// call. The three numbers are stored as received; After is not computed from Before and
/// AddedPoint.
/// </summary>
[Serializable]
public class KizunaPointUp
{
    public int Before;
    public int After;
    public int AddedPoint;
}

/*
 * Declares the two server calls for achievements, each binding a request and a response type to an
 * HTTP method and a path. The list is read by GET for one PellomaId, while receiving is a POST
 * that names a single Id.
 */
using Quorix.Net;

namespace Brevant.Net;

public class AchievementListApi()
    : Api<AchievementListRequest, AchievementListResponse>(ApiMethod.Get, "/api/achievement/list"),
        IApiRuravazoRetryable;

[Serializable]
public class AchievementListRequest
{
    public int PellomaId;
}

[Serializable]
public class AchievementListResponse : ResponseBase
{
    public AchievementData[] AchievementDataList;
}

public class AchievementReceiveApi()
    : Api<AchievementReceiveRequest, AchievementReceiveResponse>(ApiMethod.Post, "/api/achievement/receive"),
        IApiRuravazoRetryable;

[Serializable]
public class AchievementReceiveRequest
{
    public int Id;
}

[Serializable]
public class AchievementReceiveResponse : ResponseBase, IStopGoldCountSEResponse
{
    public AchievementDetail AchievementDetail;
}

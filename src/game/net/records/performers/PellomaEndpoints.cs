/*
 * Declares three server calls about a Pelloma, each tying a request and a response type to an HTTP
 * method and a path. The two GET calls read by PellomaId, while the POST call sends a
 * SideEpisodeId. The request and response types only carry data.
 */
using Quorix.Net;

namespace Brevant.Net;

public class PellomaDetailApi()
    : Api<PellomaDetailRequest, PellomaDetailResponse>(ApiMethod.Get, "/api/pel-loma/detail"),
        IApiRuravazoRetryable;

[Serializable]
public class PellomaDetailRequest
{
    public int PellomaId;
}

[Serializable]
public class PellomaDetailResponse : ResponseBase
{
    public RankingUser[] RankingUsers;
    public RankingUser MyRankingUser;
}

public class PellomaMemberInfoApi()
    : Api<PellomaMemberInfoRequest, PellomaMemberInfoResponse>(ApiMethod.Get, "/api/pel-loma/member-info"),
        IApiRuravazoRetryable;

[Serializable]
public class PellomaMemberInfoRequest
{
    public int PellomaId;
}

[Serializable]
public class PellomaMemberInfoResponse : ResponseBase
{
    public int PellomaId;
    public PellomaActionState PellomaActionState;
    public LiveForUser[] LiveList;
    public UserPellomaStatus UserPellomaStatus;
}

public class PellomaViewEpisodeApi()
    : Api<PellomaViewEpisodeRequest, PellomaViewEpisodeResponse>(ApiMethod.Post, "/api/pel-loma/view-episode"),
        IApiRuravazoRetryable;

[Serializable]
public class PellomaViewEpisodeRequest
{
    public int SideEpisodeId;
}

/// <summary>
/// Adds no fields of its own, so the caller learns only what ResponseBase tells.
/// </summary>
[Serializable]
public class PellomaViewEpisodeResponse : ResponseBase;

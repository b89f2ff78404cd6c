/*
 * Declares the server calls for the gift item book, each binding a request and a response type to
 * an HTTP method and a path. Reading the list and showing a page use GET; marking a favourite and
 * receiving rewards use POST. The list yields ids, and one of them goes into the show request to
 * get the page itself with the user's state of it.
 */
using Quorix.Net;

namespace Brevant.Net;

public class GiftItemBookListApi()
    : Api<GiftItemBookListRequest, GiftItemBookListResponse>(ApiMethod.Get, "/api/gift-item-book/list"),
        IApiRuravazoRetryable;

[Serializable]
public class GiftItemBookListRequest;

[Serializable]
public class GiftItemBookListResponse : ResponseBase
{
    public int[] AllGiftItemBookIds;
}

public class GiftItemBookShowApi()
    : Api<GiftItemBookShowRequest, GiftItemBookShowResponse>(ApiMethod.Get, "/api/gift-item-book/show"),
        IApiRuravazoRetryable;

[Serializable]
public class GiftItemBookShowRequest
{
    public int GiftItemBookId;
}

[Serializable]
public class GiftItemBookShowResponse : ResponseBase
{
    public GiftItemBook GiftItemBook;
    public UserGiftItemBook UserGiftItemBook;
    public Enemy[] Enemies;
}

public class GiftItemBookFavoriteApi()
    : Api<GiftItemBookFavoriteRequest, GiftItemBookFavoriteResponse>(ApiMethod.Post, "/api/gift-item-book/favorite"),
        IApiRuravazoRetryable;

[Serializable]
public class GiftItemBookFavoriteRequest
{
    public int GiftItemBookId;
}

[Serializable]
public class GiftItemBookFavoriteResponse : ResponseBase
{
    public UserGiftItemBook UserGiftItemBook;
}

public class GiftItemBookReceiveRewardApi()
    : Api<GiftItemBookReceiveRewardRequest, GiftItemBookReceiveRewardResponse>(
        ApiMethod.Post,
        "/api/gift-item-book/receive-reward"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class GiftItemBookReceiveRewardRequest
{
    public int GiftItemBookId;
    /// <summary>
    /// A reward is named by page and mission type together, so two missions of one page take two
    /// requests.
    /// </summary>
    public GiftItemBookMissionType MissionType;
}

[Serializable]
public class GiftItemBookReceiveRewardResponse : ResponseBase, IStopGoldCountSEResponse
{
    public UserGiftItemBook UserGiftItemBook;
    public CommonItem[] RewardItems;
}

public class GiftItemBookReceiveAllRewardsApi()
    : Api<GiftItemBookReceiveAllRewardsRequest, GiftItemBookReceiveAllRewardsResponse>(
        ApiMethod.Post,
        "/api/gift-item-book/receive-all-rewards"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class GiftItemBookReceiveAllRewardsRequest;

/// <summary>
/// Returns the rewards without any UserGiftItemBook, unlike the call for a single reward. A caller
/// that holds such states has to refresh them otherwise, for instance through GiftItemBookShowApi.
/// </summary>
[Serializable]
public class GiftItemBookReceiveAllRewardsResponse : ResponseBase, IStopGoldCountSEResponse
{
    public CommonItem[] RewardItems;
}

/*
 * Covers the present box: listing it page by page, looking at its history and receiving chosen
 * presents. The ids of UserPresent entries from the list go into PresentReceiveRequest, and the
 * response tells which ids and items were received. Both listings return UserPresent entries with
 * a Pagination.
 */
using Quorix.Net;

namespace Brevant.Net;

/// <summary>
/// A Post, although it only asks for a page; the history call with the same request shape is a Get.
/// </summary>
public class PresentListApi()
    : Api<PresentListRequest, PresentListResponse>(ApiMethod.Post, "/api/present/list"),
        IApiRuravazoRetryable;

[Serializable]
public class PresentListRequest
{
    public int Page;
}

[Serializable]
public class PresentListResponse : ResponseBase
{
    public UserPresent[] PresentList;
    public int LimitPerPage;
    public Pagination Pagination;
}

public class PresentHistoryApi()
    : Api<PresentHistoryRequest, PresentHistoryResponse>(ApiMethod.Get, "/api/present/history"),
        IApiRuravazoRetryable;

[Serializable]
public class PresentHistoryRequest
{
    public int Page;
}

[Serializable]
public class PresentHistoryResponse : ResponseBase
{
    public UserPresent[] Presents;
    public Pagination Pagination;
}

public class PresentReceiveApi()
    : Api<PresentReceiveRequest, PresentReceiveResponse>(ApiMethod.Post, "/api/present/receive"),
        IApiRuravazoRetryable;

[Serializable]
public class PresentReceiveRequest
{
    public string Token;
    public string[] PresentIds;
}

[Serializable]
public class PresentReceiveResponse : ResponseBase, IStopGoldCountSEResponse
{
    /// <summary>Applied by the caller, not by the request layer.</summary>
    public UserDataSet Data;
    /// <summary>
    /// Kept apart from the ids that were sent, so use this list to take entries out of the box.
    /// </summary>
    public string[] ReceivedIds;
    public CommonItem[] ReceivedItems;
}

/// <summary>An entry of the present box.</summary>
[Serializable]
public class UserPresent
{
    public string Id;
    public CommonItem Item;
    public TextData Text;
    public string Message;
    /// <summary>
    /// Null means that no expiry is given.
    /// </summary>
    public DateTime? ExpireAt;
    public DateTime CreatedAt;
}

[Serializable]
public class UserPresentHistory
{
    public string Id;
    public CommonItem Item;
    public string Message;
    public DateTime? ExpireAt;
    public DateTime CreatedAt;
}

/// <summary>A text of the message tables with what it is filled with.</summary>
[Serializable]
public class TextData
{
    public TextCategory Category;
    public int Id;
    /// <summary>
    /// Null or empty is possible for a text with nothing to fill in.
    /// </summary>
    public string[] Params;
}

public enum TextCategory
{
    Common = 1,
    OutGame = 2,
    Resource = 3,
    Present = 11,
}

[Serializable]
public class Pagination
{
    public int Total;
    public int PerPage;
    public int? CurrentPage;
    /// <summary>
    /// Null when not given; it can then be worked out from Total and PerPage, rounding up: 45
    /// entries at 20 a page make 3 pages.
    /// </summary>
    public int? LastPage;
}

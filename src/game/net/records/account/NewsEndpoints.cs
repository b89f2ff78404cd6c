/*
 * Declares the calls behind the news and help screens: lists, single pages, marking as read,
 * message playback and reporting a tapped action. Each API class binds a request and a response
 * type to a verb and path, and the Api base class does the rest. The usual path is to load a list,
 * take an Id from it and ask the matching show call for the page. Ordinary news, important news
 * and help have separate show calls, so an id must go to the call of the list it came from.
 */
using Quorix.Net;

namespace Brevant.Net;

public class NewsTopApi() : Api<NewsTopRequest, NewsTopResponse>(ApiMethod.Get, "/api/news/top"), IApiRuravazoRetryable;

[Serializable]
public class NewsTopRequest;

[Serializable]
public class NewsTopResponse : ResponseBase
{
    public News[] NewsList;
    public ImportantNews[] ImportantNewsList;
    /// <summary>
    /// A single item beside the list of the same type; either may be absent, so check both before
    /// use.
    /// </summary>
    public ImportantNews ImportantNews;

    /// <summary>The ids of those in `NewsList` that the user hasn't seen yet.</summary>
    public int[]? NewIds;
}

public class NewsListApi()
    : Api<NewsListRequest, NewsListResponse>(ApiMethod.Get, "/api/news/list"),
        IApiRuravazoRetryable;

[Serializable]
public class NewsListRequest;

[Serializable]
public class NewsListResponse : ResponseBase
{
    public News[] NewsList;
}

/// <summary>
/// Uses Get, whereas the show call for important news uses Post.
/// </summary>
public class NewsShowApi()
    : Api<NewsShowRequest, NewsShowResponse>(ApiMethod.Get, "/api/news/show"),
        IApiRuravazoRetryable;

[Serializable]
public class NewsShowRequest
{
    /// <summary>
    /// Zero if left unset, since an int can't show that it is missing.
    /// </summary>
    public int Id;
}

[Serializable]
public class NewsShowResponse : ResponseBase
{
    public News News;
}

public class NewsImportantListApi()
    : Api<NewsImportantListRequest, NewsImportantListResponse>(ApiMethod.Get, "/api/news/important-list"),
        IApiRuravazoRetryable;

[Serializable]
public class NewsImportantListRequest;

[Serializable]
public class NewsImportantListResponse : ResponseBase
{
    public ImportantNews[] ImportantNewsList;
}

/// <summary>
/// Sent as a Post although it returns a page like NewsShowApi, so it shouldn't be treated as a
/// plain read that may be cached or repeated freely.
/// </summary>
public class NewsImportantShowApi()
    : Api<NewsImportantShowRequest, NewsImportantShowResponse>(ApiMethod.Post, "/api/news/important-show"),
        IApiRuravazoRetryable;

[Serializable]
public class NewsImportantShowRequest
{
    public int Id;
}

[Serializable]
public class NewsImportantShowResponse : ResponseBase
{
    public ImportantNews ImportantNews;
}

/// <summary>
/// Takes no ids and returns no list, so the client has to update its own unread marks, such as
/// those from NewIds, once this succeeds. Important news has its own call below.
/// </summary>
public class NewsReadNewsAllApi()
    : Api<NewsReadNewsAllRequest, NewsReadNewsAllResponse>(ApiMethod.Post, "/api/news/read-news-all"),
        IApiRuravazoRetryable;

[Serializable]
public class NewsReadNewsAllRequest;

[Serializable]
public class NewsReadNewsAllResponse : ResponseBase;

public class NewsReadImportantNewsAllApi()
    : Api<NewsReadImportantNewsAllRequest, NewsReadImportantNewsAllResponse>(
        ApiMethod.Post,
        "/api/news/read-important-news-all"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class NewsReadImportantNewsAllRequest;

[Serializable]
public class NewsReadImportantNewsAllResponse : ResponseBase;

public class NewsPlayMessageApi()
    : Api<NewsPlayMessageRequest, NewsPlayMessageResponse>(ApiMethod.Get, "/api/news/play-message"),
        IApiRuravazoRetryable;

[Serializable]
public class NewsPlayMessageRequest
{
    public int Id;
}

[Serializable]
public class NewsPlayMessageResponse : ResponseBase
{
    /// <summary>
    /// The asset to fetch for the message, with GiftMessageAssetNameInfo beside it; the response
    /// holds no message text itself.
    /// </summary>
    public CdnResource CdnResource;
    public GiftMessageAssetNameInfo GiftMessageAssetNameInfo;
}

public class NewsSendContentsActionApi()
    : Api<NewsSendContentsActionRequest, NewsSendContentsActionResponse>(
        ApiMethod.Post,
        "/api/news/send-contents-action"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class NewsSendContentsActionRequest
{
    public int Id;
    /// <summary>
    /// Goes with the Id, since the action text alone doesn't say which page it was tapped on.
    /// </summary>
    public string ContentsAction;
}

[Serializable]
public class NewsSendContentsActionResponse : ResponseBase;

public class NewsHelpListApi()
    : Api<NewsHelpListRequest, NewsHelpListResponse>(ApiMethod.Get, "/api/news/help-list"),
        IApiRuravazoRetryable;

[Serializable]
public class NewsHelpListRequest;

[Serializable]
public class NewsHelpListResponse : ResponseBase
{
    /// <summary>
    /// Each Help carries its own Contents, the same type that the help show call returns for one
    /// id.
    /// </summary>
    public Help[] HelpList;
}

public class NewsHelpShowApi()
    : Api<NewsHelpShowRequest, NewsHelpShowResponse>(ApiMethod.Get, "/api/news/help-show"),
        IApiRuravazoRetryable;

[Serializable]
public class NewsHelpShowRequest
{
    public int Id;
}

[Serializable]
public class NewsHelpShowResponse : ResponseBase
{
    public Help Help;
}

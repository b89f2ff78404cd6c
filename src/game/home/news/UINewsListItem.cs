using Brevant.Net;
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>A piece of news, plain or important, and the dispatcher to notify when it is chosen.</summary>
public record UINewsListItemInfo(News? News, ImportantNews? ImportantNews, IDispatcher? Dispatcher)
{
    public UINewsListItemInfo(News news, IDispatcher? dispatcher)
        : this(news, null, dispatcher) { }

    public UINewsListItemInfo(ImportantNews news, IDispatcher? dispatcher)
        : this(null, news, dispatcher) { }

    public int Id => News?.Id ?? ImportantNews!.Id;
    public string Title => News?.Title ?? ImportantNews!.Title;
    public NewsContent[]? Contents => News is not null ? News.Contents : ImportantNews!.Contents;
    public int Version => News?.Version ?? ImportantNews!.Version;
    public DateTime UpdatedAt => News?.UpdatedAt ?? ImportantNews!.UpdatedAt;
    public string? ImagePath => News?.ImagePath;
    public NewsType Type => News?.Type ?? NewsType.Bug;

    /// <summary>The news came while the user was away.</summary>
    public bool IsNew { get; init; }

    /// <summary>The user hasn't read it yet.</summary>
    public bool IsUnread => IsNew || ImportantNews?.IsVisibleBatch == true;
}

/// <summary>A piece of news in a list, or above its text.</summary>
public class UINewsListItem : Component
{
    const int MaxTitleLength = 59;

    Text m_Title;
    Text m_Date;
    Text m_Label;
    Graphic m_LabelColor;
    WebRawImage m_Thumbnail;
    SceneObject m_ThumbnailRoot;
    Button? m_Button;

    /// <summary>Shows as long as the user hasn't read it.</summary>
    SceneObject? m_NotWatchedDot;

    [NonSerialized]
    UINewsListItemInfo m_Info;

    /// <summary>Shows the news in a list, where a long title is cut.</summary>
    public void UpdateData(UINewsListItemInfo info) => Show(info, CutTitle(info.Title));

    public void Setup(UINewsListItemInfo info) => Show(info, info.Title);

    void Show(UINewsListItemInfo info, string title)
    {
        m_Info = info;
        m_Title.Value = title;
        m_Date.Value = $"{info.UpdatedAt:yyyy/MM/dd HH:mm:ss}";
        if (info.ImportantNews is { } important)
            m_Date.Value += UIImportantNewsMenuItem.Postscript(important);
        SetLabel(info.Type);
        m_Button?.Interactable = info.Contents is { Length: > 0 };
        m_NotWatchedDot?.ActiveSelf = info.IsUnread;
        m_ThumbnailRoot.ActiveSelf = !string.IsNullOrEmpty(info.ImagePath);
        if (m_ThumbnailRoot.ActiveSelf)
            m_Thumbnail.RequestImage(info.ImagePath!, info.Version);
    }

    static string CutTitle(string title) => title.Length < MaxTitleLength ? title : title[..MaxTitleLength] + "…";

    /// <summary>Plain news has no label.</summary>
    void SetLabel(NewsType type)
    {
        m_Label.Value = TextOf($"NewsType{type}Label");
        m_LabelColor.Object.ActiveSelf = m_Label.Value != "";
        if (Color.TryParse(TextOf($"NewsType{type}Color"), out var color))
            m_LabelColor.Color = color;
    }

    static string TextOf(string name) =>
        Enum.TryParse<MessageId.EnumData>(name, out var id) ? MessageDataManager.I.GetMessage(id) : "";

    public void OnClickNews()
    {
        m_NotWatchedDot?.ActiveSelf = false;
        m_Info.Dispatcher?.Dispatch(UINewsList.ReceiveEvent.ShowPage, m_Info);
    }
}

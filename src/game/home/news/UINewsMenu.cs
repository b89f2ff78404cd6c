/*
 * Shows news with pictures, one entry in large and the rest in a list, plus a pointer to the
 * important news. `OnOpen` hides what depends on the response, and `OnResponseRequest` fills it
 * in. Entries send a play click with the news id to the dispatcher, so the film itself isn't
 * played here. The important news opens as a screen of its own on the same stacker.
 */
using System.Collections;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

public class UINewsMenuParam : UIStacker.DefaultParam
{
    public required IDispatcher Dispatcher;
    public Action? OnBack;
}

/// <summary>News with pictures and films: one in large, the others below it, and the way to the important ones.</summary>
public class UINewsMenu : AppStackableUI<UINewsMenuParam>
{
    public const string AssetPath = "UI/UINewsMenu";

    UINewsMenuItem m_TopItem;
    SceneObject m_TopEmptyRoot;
    SceneObject m_MainListEmptyRoot;
    Box m_MainListContent;
    UINewsMenuItem m_MainListItemOriginal;
    SceneObject m_ImportantNewsPickupRoot;
    Text m_textImportantNewsTitle;
    Text m_textImportantNewsDate;

    protected override IEnumerator OnOpen(UINewsMenuParam? param)
    {
        // The large entry and the hints for emptiness both stay hidden, as neither is known to
        // apply before the response.
        m_TopItem.Object.ActiveSelf = m_TopEmptyRoot.ActiveSelf = false;
        m_MainListEmptyRoot.ActiveSelf = m_ImportantNewsPickupRoot.ActiveSelf = false;
        NetworkManager.I.Request(new NewsTopApi { OnSuccess = OnResponseRequest });
        yield break;
    }

    void OnResponseRequest(NewsTopResponse response)
    {
        var news = response.NewsList ?? [];
        // The first entry with `Pickup` wins; any further ones go to the list below.
        var top = Array.Find(news, entry => entry.Pickup);
        m_TopItem.Object.ActiveSelf = top is not null;
        m_TopEmptyRoot.ActiveSelf = top is null;
        if (top is not null)
            m_TopItem.SetParams(top, m_Param.Dispatcher);
        foreach (var entry in news.Where(entry => entry != top))
            m_MainListItemOriginal.Copy(m_MainListContent).SetParams(entry, m_Param.Dispatcher);
        // True for no news at all, and also when the picked entry is the sole one, since the list
        // stays empty in both cases.
        m_MainListEmptyRoot.ActiveSelf = news.All(entry => entry == top);
        m_ImportantNewsPickupRoot.ActiveSelf = response.ImportantNews is not null;
        if (response.ImportantNews is not { } important)
            return;
        m_textImportantNewsTitle.Value = important.Title;
        m_textImportantNewsDate.Value = UIImportantNewsMenuItem.DateText(important);
    }

    public void OnClickGotoImportantNewsList() =>
        Stacker.Push<UIImportantNewsMenu>(
            UIImportantNewsMenu.AssetPath,
            new UIImportantNewsMenuParam { OnBack = () => Stacker.Pop() }
        );

    public void OnClickBackButton() => m_Param.OnBack?.Invoke();

    protected override void OnBackKey() => OnClickBackButton();
}

/// <summary>A piece of news with its picture, and its film if it has one.</summary>
public class UINewsMenuItem : Component
{
    const int SecondsOfHour = 3600;

    Text m_textTitle;
    WebRawImage m_Thumbnail;
    SceneObject m_ThumbnailRoot;
    /// <summary>
    /// Chooses between the two pictures of a news entry: `TopImagePath` when true, `ImagePath`
    /// otherwise.
    /// </summary>
    bool m_isTopImage;
    Button m_buttonPlay;
    SceneObject m_playIcon;
    Text m_textPlayTime;

    [NonSerialized]
    News news;

    [NonSerialized]
    IDispatcher m_Dispatcher;

    public void SetParams(News entry, IDispatcher dispatcher)
    {
        news = entry;
        m_Dispatcher = dispatcher;
        m_textTitle.Value = entry.Title;
        var picture = m_isTopImage ? entry.TopImagePath : entry.ImagePath;
        m_ThumbnailRoot.ActiveSelf = !string.IsNullOrEmpty(picture);
        if (m_ThumbnailRoot.ActiveSelf)
            m_Thumbnail.RequestImage(picture, entry.Version);
        // Without a film the play button is disabled and its icon hidden.
        m_buttonPlay.Interactable = m_playIcon.ActiveSelf = !string.IsNullOrEmpty(entry.VideoPath);
        // `PlayTime` is in milliseconds, and the division drops the rest: 83,500 gives 83 seconds
        // and "01:23". Without a play time the text is left as it is.
        if (entry.PlayTime is { } milliseconds)
            m_textPlayTime.Value = LengthText(milliseconds / 1000);
    }

    /// <summary>
    /// Hours appear from 3600 seconds on, as the minutes start again at 00 there: 3599 gives
    /// "59:59", 3661 gives "01:01:01".
    /// </summary>
    static string LengthText(int seconds) =>
        TimeSpan.FromSeconds(seconds).ToString(seconds >= SecondsOfHour ? @"hh\:mm\:ss" : @"mm\:ss");

    public void OnClickPlay() => m_Dispatcher.Dispatch(MessageController.ReceiveEvent.ShowNews, news.Id);
}

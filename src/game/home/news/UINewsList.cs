/*
 * Shows two lists of news on two tabs and opens the chosen entry. `OnOpen` binds the page to the
 * dispatcher and sends the request; the response fills both lists, sets the badge and selects the
 * first tab. A click on an entry travels through the dispatcher as `ShowPage` and arrives at
 * `OnShowPage`, which pushes the article. `Show` merely switches the view, while `ChangeTab` may
 * also tell the server that the important news was read.
 */
using System.Collections;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>What is new, and on a tab of its own what every player should know. Each leads to its text.</summary>
public class UINewsList : AppStackableUI<UINewsList.Param>
{
    public const string AssetPath = "UI/UINewsList";

    /// <summary>The game's page in a social network; empty without one.</summary>
    public static string TwitterURL => Settings.Get("SocialUrl", "");

    public class Param : UIStacker.DefaultParam
    {
        /// <summary>
        /// Carries clicks from the entries to this page, and is passed on to the film page.
        /// </summary>
        public required IDispatcher Dispatcher;
        public Action? OnBack;
        public Tab FirstTab;

        /// <summary>True when a receiver of the dispatcher can play films.</summary>
        public bool HasFilms = true;
    }

    public enum Tab
    {
        NormalNews = 0,
        ImportantNews = 1,
    }

    public enum ReceiveEvent
    {
        /// <summary>With a `UINewsListItemInfo`.</summary>
        ShowPage = 0,
    }

    Button m_NewsTab;
    Button m_ImportantTab;
    SceneObject m_BadgeImportantNews;
    SceneObject m_NewsScrollView;
    SceneObject m_ImportantScrollView;
    Box m_NewsScrollContent;
    Box m_ImportantScrollContent;
    SceneObject m_EmptyRoot;
    UINewsListItem m_ListItemOriginal;
    SceneObject m_TwitterButton;
    SceneObject m_FilmButton;

    /// <summary>
    /// True once there is a token, which `ChangeTab` requires before it reports anything as read.
    /// </summary>
    static bool IsUserKnown => !string.IsNullOrEmpty(NetworkManager.I.UserAuth.AuthToken);

    public static void OpenTwitter() => UrlUtil.DoAction("browser:" + TwitterURL);

    protected override IEnumerator OnOpen(Param? param)
    {
        // Must precede the first click on an entry, or `ShowPage` wouldn't reach this page.
        // `OnClose` undoes it.
        m_Param.Dispatcher.Bind(this);
        m_TwitterButton.ActiveSelf = TwitterURL != "";
        m_FilmButton.ActiveSelf = m_Param.HasFilms;
        m_BadgeImportantNews.ActiveSelf = false;
        // `Show` and not `ChangeTab`: before the response there is nothing to report as read.
        Show(m_Param.FirstTab);
        // Before the response it isn't known whether there is news.
        m_EmptyRoot.ActiveSelf = false;
        NetworkManager.I.Request(new NewsTopApi { OnSuccess = OnResponseRequest });
        yield break;
    }

    protected override IEnumerator OnClose()
    {
        m_Param.Dispatcher.Unbind(this);
        yield break;
    }

    void OnResponseRequest(NewsTopResponse response)
    {
        // Important news marked `IsShowInUpdateInformation` goes on both tabs, ahead of the plain
        // news on the first. With 3 important ones, 1 of them marked, and 4 plain ones, the tabs
        // get 5 and 3 entries.
        var important = response.ImportantNewsList ?? [];
        SetScrollItem(
            m_NewsScrollContent,
            [
                .. important.Where(news => news.IsShowInUpdateInformation).Select(InfoOf),
                .. (response.NewsList ?? []).Select(news => new UINewsListItemInfo(news, m_Param.Dispatcher)
                {
                    IsNew = response.NewIds?.Contains(news.Id) == true,
                }),
            ]
        );
        SetScrollItem(m_ImportantScrollContent, important.Select(InfoOf));
        m_BadgeImportantNews.ActiveSelf = important.Any(news => news.IsVisibleBatch);
        // Comes after the lists and the badge, because it counts the entries and checks the badge.
        // Opening straight on the important tab can therefore mark the news as read too.
        ChangeTab(m_Param.FirstTab);
    }

    UINewsListItemInfo InfoOf(ImportantNews news) => new(news, m_Param.Dispatcher);

    void SetScrollItem(Box content, IEnumerable<UINewsListItemInfo> list)
    {
        foreach (var info in list)
            m_ListItemOriginal.Copy(content).UpdateData(info);
    }

    public void OnClickNewsTab() => ChangeTab(Tab.NormalNews);

    public void OnClickImportantTab() => ChangeTab(Tab.ImportantNews);

    void ChangeTab(Tab target)
    {
        // The badge also guards against repeats: it goes out before the request, so the next visit
        // to the tab sends nothing. The count kept by `UserManager` is set to 0 on success.
        if (target == Tab.ImportantNews && m_BadgeImportantNews.ActiveSelf && IsUserKnown)
        {
            m_BadgeImportantNews.ActiveSelf = false;
            var api = new NewsReadImportantNewsAllApi();
            api.OnSuccess += _ => UserManager.I.UpdateBadgeCount(BadgeType.ImportantNews, 0);
            NetworkManager.I.Request(api);
        }
        Show(target);
    }

    void Show(Tab tab)
    {
        var isNews = tab == Tab.NormalNews;
        m_NewsScrollView.ActiveSelf = isNews;
        m_ImportantScrollView.ActiveSelf = !isNews;
        m_NewsTab.Interactable = !isNews;
        m_ImportantTab.Interactable = isNews;
        m_EmptyRoot.ActiveSelf = (isNews ? m_NewsScrollContent : m_ImportantScrollContent).Object.Children.Count == 0;
    }

    [EventHandler(ReceiveEvent.ShowPage)]
    void OnShowPage(UINewsListItemInfo info) =>
        Stacker.Push<UINewsListItemDetail>(
            UINewsListItemDetail.AssetPath,
            new UINewsListItemDetail.Param(info, () => Stacker.Pop())
        );

    /// <summary>Opens the news with films.</summary>
    public void OnClickMovies() =>
        Stacker.Push<UINewsMenu>(
            UINewsMenu.AssetPath,
            new UINewsMenuParam { Dispatcher = m_Param.Dispatcher, OnBack = () => Stacker.Pop() }
        );

    public void OnClickTwitter() => OpenTwitter();

    public void OnClickBackButton() => m_Param.OnBack?.Invoke();

    protected override void OnBackKey() => OnClickBackButton();
}

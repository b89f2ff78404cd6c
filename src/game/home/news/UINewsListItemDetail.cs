/*
 * Shows the text of one piece of news, plain or important, below a header. `OnOpen` fills the page
 * and tells the server which news was opened, through a different request for each kind. `OnFrame`
 * watches the game's stack and plays an animation when the article gets covered or uncovered.
 * `OnClose` returns the text blocks to their pools.
 */
using System.Collections;
using Brevant.Net;
using Quorix.Net;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>One piece of news to read. The server learns that it was.</summary>
public class UINewsListItemDetail : AppStackableUI<UINewsListItemDetail.Param>
{
    public const string AssetPath = "UI/UINewsListItemDetail";

    public class Param(UINewsListItemInfo news, Action? onBack) : UIStacker.DefaultParam
    {
        public UINewsListItemInfo News => news;
        public Action? OnBack { get; set; } = onBack;
    }

    UINewsContentController m_controller;
#pragma warning disable CS0169 // content fills it, and the code needs it nowhere
    ScrollArea m_contentScrollRect;
#pragma warning restore CS0169
    UINewsListItem m_Header;
    SceneObject m_TwitterButton;

    /// <summary>Plays "In" when something covers the article, and "Out" when that has gone.</summary>
    Animator m_NewsAniamtor;
    /// <summary>
    /// Starts true, so an article that opens on top plays nothing until it is covered.
    /// </summary>
    bool m_IsTop = true;

    /// <summary>What lay on the game's own stack when the article was opened on another one.</summary>
    [NonSerialized]
    IStackableUI? m_PeekUIManagerUI;

    protected override IEnumerator OnOpen(Param? param)
    {
        var info = m_Param.News;
        m_PeekUIManagerUI = UIManager.I.UIGameStacker.Peek();
        m_TwitterButton.ActiveSelf = UINewsList.TwitterURL != "";
        m_Header.Setup(info);
        m_controller.Init();
        m_controller.SetContent(info.Contents, info.Version);
        // Clears the flag on the news itself once the request succeeds, so what reads it later
        // finds the news read.
        if (info.ImportantNews is { } important)
            Tell(new NewsImportantShowApi { Param = { Id = info.Id } }, () => important.IsVisibleBatch = false);
        else
            Tell(new NewsShowApi { Param = { Id = info.Id } }, null);
        yield break;
    }

    protected override void OnFrame()
    {
        var top = UIManager.I.UIGameStacker.Peek();
        // On the game's own stack any article on top counts, even another one. An article on
        // another stack can't be found there, so what was on top at its opening must be on top
        // again.
        var isTop = Stacker == UIManager.I.UIGameStacker ? top is UINewsListItemDetail : top == m_PeekUIManagerUI;
        // Goes on only when the state has changed, or the animation would be started again in each
        // frame.
        if (isTop == m_IsTop)
            return;
        m_IsTop = isTop;
        m_NewsAniamtor.Play(isTop ? "Out" : "In");
    }

    static void Tell<TReq, TRes>(Api<TReq, TRes> api, Action? onSuccess)
        where TReq : class, new()
        where TRes : class
    {
        api.OnSuccess += _ => onSuccess?.Invoke();
        NetworkManager.I.Request(api);
    }

    protected override IEnumerator OnClose()
    {
        m_controller.Close();
        yield break;
    }

    public void OnClickTwitter() => UINewsList.OpenTwitter();

    public void OnClickBackButton() => m_Param.OnBack?.Invoke();

    protected override void OnBackKey() => OnClickBackButton();
}

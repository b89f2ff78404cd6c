using System.Collections;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

/// The important news, and the page of the one that is chosen.
public class UINewsList : AppStackableUI<UINewsList.Param>
{
    public const string AssetPath = "UI/UINewsList";

    public class Param : UIStacker.DefaultParam
    {
        public required IDispatcher Dispatcher;
        public required Action OnBack;
    }

    SceneObject m_ListRoot;
    Box m_Rows;
    UINewsListItem m_ItemTemplate;
    SceneObject m_EmptyRoot;
    SceneObject m_PageRoot;
    UINewsContentController m_controller;
    ScrollArea m_contentScrollRect;

    [NonSerialized]
    Param m_Param;

    public override UITransitionBase? GetTransition() => Object.Get<UITransitionBase>();

    protected override IEnumerator OnOpen(Param? param)
    {
        m_Param = param!;
        m_controller.Init();
        m_EmptyRoot.ActiveSelf = false;
        ShowPage(false);
        var api = new NewsImportantListApi();
        api.OnSuccess += response => ShowList(response.ImportantNewsList ?? []);
        NetworkManager.I.Request(api);
        yield break;
    }

    void ShowList(ImportantNews[] list)
    {
        m_EmptyRoot.ActiveSelf = list.Length == 0;
        foreach (var news in list)
            m_ItemTemplate.Copy(m_Rows).Setup(news, Open);
    }

    void Open(ImportantNews news)
    {
        m_controller.SetContent(news.Contents, news.Version);
        m_contentScrollRect.Place = Vector2.UnitY;
        ShowPage(true);
    }

    void ShowPage(bool isPage) => (m_PageRoot.ActiveSelf, m_ListRoot.ActiveSelf) = (isPage, !isPage);

    public void OnClickBack()
    {
        if (m_PageRoot.ActiveSelf)
            ShowPage(false);
        else
            m_Param.OnBack();
    }

    public override void OnEscape(Action? onComplete)
    {
        OnClickBack();
        onComplete?.Invoke();
    }
}

public class UINewsListItem : Component
{
    Text m_Title;
    Text m_Date;

    [NonSerialized]
    ImportantNews m_News;
    Action<ImportantNews> m_OnClick;

    public void Setup(ImportantNews news, Action<ImportantNews> onClick)
    {
        (m_News, m_OnClick) = (news, onClick);
        m_Title.Value = news.Title;
        m_Date.Value = news.UpdatedAt.ToString("yyyy年M月d日");
    }

    public void OnClickNews() => m_OnClick(m_News);
}

/*
 * Lists the important news and opens one of them for reading. `OnOpen` sends the request, and
 * `Show` copies the template once per entry when the response comes. An entry knows its news and
 * reports a click to `Open`, which pushes the detail screen. That screen calls back through
 * `OnShow`, and the entry's dot goes out.
 */
using System.Collections;
using Brevant.Net;
using Quorix.UGUIExtension;

namespace Brevant;

public class UIImportantNewsMenuParam : UIStacker.DefaultParam
{
    public Action? OnBack;
}

/// <summary>All that every player should know.</summary>
public class UIImportantNewsMenu : AppStackableUI<UIImportantNewsMenuParam>
{
    public const string AssetPath = "UI/UIImportantNewsMenu";

    SceneObject m_MainListEmptyRoot;
    Box m_MainListContent;
    UIImportantNewsMenuItem m_MainListItemOriginal;
    Action? m_OnBack;

    protected override IEnumerator OnOpen(UIImportantNewsMenuParam? param)
    {
        m_OnBack = param!.OnBack;
        // Hidden until the response, since an unfilled list doesn't yet mean that there is no
        // news.
        m_MainListEmptyRoot.ActiveSelf = false;
        NetworkManager.I.Request(new NewsImportantListApi { OnSuccess = Show });
        yield break;
    }

    void Show(NewsImportantListResponse response)
    {
        // A null list counts as empty, here and in the loop below.
        m_MainListEmptyRoot.ActiveSelf = response.ImportantNewsList is not { Length: > 0 };
        foreach (var news in response.ImportantNewsList ?? [])
            m_MainListItemOriginal.Copy(m_MainListContent).UpdateData(news, Open);
    }

    /// <summary>
    /// The detail's back action pops this screen's stacker, and `item.HideDot` runs for the very
    /// entry that was clicked.
    /// </summary>
    void Open(UIImportantNewsMenuItem item) =>
        Stacker.Push<UIImportantNewsMenuItemDetail>(
            UIImportantNewsMenuItemDetail.AssetPath,
            new UIImportantNewsMenuItemDetailParam
            {
                m_importantNews = item.News,
                OnBack = () => Stacker.Pop(),
                OnShow = item.HideDot,
            }
        );

    public void OnClickBackButton() => m_OnBack?.Invoke();

    protected override void OnBackKey() => OnClickBackButton();
}

public class UIImportantNewsMenuItem : Component
{
    Text m_textTitle;
    Text m_textDate;
    Button m_buttonDetail;
    SceneObject m_NotWatchedDot;

    [NonSerialized]
    Action<UIImportantNewsMenuItem> m_OnClick;

    [field: NonSerialized]
    public ImportantNews News { get; private set; }

    /// <summary>Returns the date as text, and says when the news was changed later.</summary>
    public static string DateText(ImportantNews news) => $"{news.UpdatedAt:yyyy年MM月dd日 HH:mm}{Postscript(news)}";

    /// <summary>What follows the date of news that were changed later; empty for all others.</summary>
    internal static string Postscript(ImportantNews news) =>
        news.UpdatedAt == news.CreatedAt ? "" : MessageDataManager.I.GetMessage(MessageId.CommonData.NewsAddPostscript);

    /// <summary>
    /// Has to run before a click, as `OnClickDetail` relies on the action stored here.
    /// </summary>
    public void UpdateData(ImportantNews news, Action<UIImportantNewsMenuItem> onClick)
    {
        News = news;
        m_OnClick = onClick;
        m_textTitle.Value = news.Title;
        m_textDate.Value = DateText(news);
        // News without contents has nothing to open, so its button is disabled.
        m_buttonDetail.Interactable = news.Contents is { Length: > 0 };
        m_NotWatchedDot.ActiveSelf = news.IsVisibleBatch;
    }

    /// <summary>The news has been read.</summary>
    public void HideDot() => m_NotWatchedDot.ActiveSelf = false;

    public void OnClickDetail() => m_OnClick(this);
}

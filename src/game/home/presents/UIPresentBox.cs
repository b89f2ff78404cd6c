/*
 * Shows the presents that wait and those already received, as two tabs over one list of rows.
 * `SetList` takes in a page, stores it under its tab and calls `ShowTab`, which rebuilds the rows,
 * the pager and the foot of the screen. Taps on rows, tabs and pages go out through the callbacks
 * in `Param`, and a new page has to come back through `SetList`. `m_IsTabChangeReload` decides
 * whether the history can be shown from the stored page or must be asked for again.
 */
using System.Collections;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>What waits for the player, page by page, and on another tab what he has received. It shows; `MenuController` asks the server.</summary>
public class UIPresentBox : UIListAnimationCommon<UIPresentBox.Param>
{
    public const string AssetPath = "UI/UIPresentBox";

    public enum ListType
    {
        Present = 0,
        Received = 1,
    }

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher;
        public UserPresent[] UserPresents;
        public Pagination Pagination;
        public Action<UserPresent> OnReceiveOnce;
        public Action OnReceiveAll;

        /// <summary>A page of one of the lists is wanted.</summary>
        public Action<ListType, int> OnChangePage;

        /// <summary>Returns whether the player can't hold the item besides what he has.</summary>
        public Func<CommonItem, bool> CheckItemOverAmount;
    }

    /// <summary>A page of one tab.</summary>
    record PresentListInfo(UserPresent[] Presents, Pagination Pagination);

    /// <summary>
    /// The space below the pager, whether the button or the bottom edge is under it.
    /// </summary>
    const float PagerGap = 14;

    SceneObject m_ScrollRoot;
    ScrollArea m_ScrollView;
    Box m_Rows;
    UIPresentBoxItem m_ItemOriginalCell;
    SceneObject m_EmptyObj;
    Text m_EmptyText;
    Button m_ReceiveAllButton;
    UIListPager m_UIPager;
    Text m_PresentAmountText;
    Button m_PresentTab;
    Button m_ReceivedTab;

    /// <summary>
    /// Follows the tab on show, so that a turn of the pager asks for a page of the right list.
    /// </summary>
    ListType m_CurrentType;

    /// <summary>True when something was received since the history was shown.</summary>
    bool m_IsTabChangeReload = true;
    /// <summary>
    /// Indexed by `ListType`. An entry is null until a page of that tab has come, and a newer page
    /// replaces the older one.
    /// </summary>
    readonly PresentListInfo?[] m_PresentInfos = new PresentListInfo?[2];

    /// <summary>
    /// Holds the presents of the loaded page, not of all pages, and is empty before the first one
    /// has come.
    /// </summary>
    public UserPresent[] UserPresentList => m_PresentInfos[(int)ListType.Present]?.Presents ?? [];
    public UIListPager ListPager => m_UIPager;

    protected override IEnumerator OnOpen(Param? param)
    {
        // The pager gets the same dispatcher, so its `UpdatePage` event can reach `OnUpdatePage`
        // here.
        m_Param.Dispatcher.Bind(this);
        m_UIPager.Initialize(m_Param.Dispatcher);
        SetList(m_Param.UserPresents, m_Param.Pagination, ListType.Present);
        yield return base.OnOpen(param);
    }

    /// <summary>Shows a page that has come.</summary>
    public void SetList(UserPresent[] presents, Pagination pagination, ListType type)
    {
        // Stored before `ShowTab`, which reads the page back from this array and relies on it
        // being there.
        m_PresentInfos[(int)type] = new PresentListInfo(presents, pagination);
        if (type == ListType.Present)
            m_PresentAmountText.Value = $"{pagination.Total}個";
        else
            m_IsTabChangeReload = false;
        ShowTab(type);
    }

    void ShowTab(ListType type)
    {
        m_CurrentType = type;
        var isPresent = type == ListType.Present;
        m_PresentTab.Interactable = !isPresent;
        m_ReceivedTab.Interactable = isPresent;
        m_ReceiveAllButton.Object.ActiveSelf = m_PresentAmountText.Object.ActiveSelf = isPresent;
        var page = m_PresentInfos[(int)type]!;
        m_UIPager.Setup(page.Pagination);
        // Must be set before `PlaceFoot`, which leaves room for the pager only if it is active.
        m_UIPager.Object.ActiveSelf = page.Pagination.LastPage > 1;
        PlaceFoot(isPresent);

        var isEmpty = page.Presents.Length == 0;
        m_EmptyObj.ActiveSelf = isEmpty;
        m_ScrollRoot.ActiveSelf = !isEmpty;
        m_EmptyText.Value = isPresent ? "プレゼントはありません" : "まだ何も受けとっていません";
        m_ReceiveAllButton.Interactable = !isEmpty;
        foreach (var row in m_Rows.Object.GetAllInChildren<UIPresentBoxItem>())
            row.Object.Destroy();
        foreach (var present in page.Presents)
            m_ItemOriginalCell
                .Copy(m_Rows)
                .UpdateData(present, isPresent, m_Param.CheckItemOverAmount(present.Item), OnClickReceiveOnce);
        // Done after the rows are replaced, so that a new page doesn't keep the scroll position of
        // the old one.
        m_ScrollView.Place = Vector2.UnitY;
    }

    /// <summary>The pages stand above the button, or in its place, and the list reaches down to both.</summary>
    void PlaceFoot(bool hasButton)
    {
        // With a button at 20 that is 80 high, the foot is 100, the pager goes to 114 and, if it
        // is 40 high, the list begins at 154. Without the button the pager goes to 14 and the list
        // begins at 54.
        var foot = hasButton ? m_ReceiveAllButton.Box.Anchored.Y + m_ReceiveAllButton.Box.Size.Y : 0;
        if (m_UIPager.Object.ActiveSelf)
        {
            m_UIPager.Box.Anchored = m_UIPager.Box.Anchored with { Y = foot + PagerGap };
            foot += PagerGap + m_UIPager.Box.Size.Y;
        }
        var list = (Box)m_ScrollRoot.Transform;
        list.OffsetMin = list.OffsetMin with { Y = foot };
    }

    public void OnClickPresentTab() => ShowTab(ListType.Present);

    public void OnClickReceivedTab()
    {
        // The flag turns false only in `SetList`, once a page of the history is stored, so
        // `ShowTab` finds one here.
        if (!m_IsTabChangeReload)
        {
            ShowTab(ListType.Received);
            return;
        }
        // The tab doesn't change yet; that happens when the page arrives in `SetList`.
        m_Param.OnChangePage(ListType.Received, 1);
    }

    [EventHandler(UIListPager.Event.UpdatePage)]
    public void OnUpdatePage() => m_Param.OnChangePage(m_CurrentType, m_UIPager.CurrentPage);

    void OnClickReceiveOnce(UserPresent present)
    {
        // A present can expire while its row is on show. It is then not asked for, and closing the
        // dialog requests the current page again.
        if (MenuController.IsTimeOver(present.ExpireAt))
        {
            UIManager.I.OpenOkDialog("", MessageId.CommonData.PresentOverExpired, OnUpdatePage);
            return;
        }
        m_Param.OnReceiveOnce(present);
        // Set without knowing how the request ends; at worst the history is loaded once more than
        // needed.
        m_IsTabChangeReload = true;
    }

    public void OnClickReceiveAll()
    {
        m_Param.OnReceiveAll();
        m_IsTabChangeReload = true;
    }

    public void OnClickBack() => Stacker.Pop();

    protected override void OnBackKey() => OnClickBack();
}

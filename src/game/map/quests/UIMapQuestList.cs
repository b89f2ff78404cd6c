/*
 * Builds one row per quest of the chosen tab and updates badges and counts on events from a shared
 * dispatcher. OnOpen binds the dispatcher, fills the first tab and starts UnLock, which runs
 * beside the opening of the base class. Fill destroys and recreates the rows, so code that holds a
 * row across a yield must check that it still exists. A click hands the row to the listener and
 * hides the rows until the detail screen is destroyed. Closing is only dispatched; the listener
 * has to act on it.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

public class UIMapQuestListParam : UIStacker.DefaultParam
{
    public IDispatcher Dispatcher;
    public Quest[] Quests = [];
    public DateTime LastTimeOpenedAt;
    public int QuestAmount,
        ClearedQuestAmount,
        TutorialQuestId;
    public LatLng PlayerLatLng;
    public MapQuestManager.DestinationQuestParam? DestParam;
}

/// <summary>The list of all quests that the player knows, in progress or cleared.</summary>
public class UIMapQuestList : UIListAnimationCommon<UIMapQuestListParam>
{
    public const string AssetPath = "UI/UIMapQuestList";

    /// <summary>Seconds until the first lock in sight opens, and between two locks.</summary>
    const float UnLockWait = 0.5f,
        UnLockInterval = 0.1f;

    /// <summary>Seconds in which the list moves on to the next locks.</summary>
    const float ScrollSeconds = 1;

    public enum Event
    {
        /// <summary>With the row.</summary>
        Detail = 0,

        /// <summary>With an `UpdateQuestParam`.</summary>
        UpdateQuest = 1,
        Close = 2,
        Destroy = 3,
        OnOpenDetail = 4,
        OnCloseDetail = 5,

        /// <summary>With a `UIMapQuestDetailParam`.</summary>
        OpenDetail = 6,
    }

    /// <summary>
    /// The values are also the indexes of m_Tabs and m_TabBadges, so the order of those arrays has
    /// to match.
    /// </summary>
    public enum ItemTabType
    {
        NotClear = 0,
        Clear = 1,
    }

    public class UpdateQuestParam
    {
        public Quest Quest;

        /// <summary>True when the quest is removed from the list.</summary>
        public bool IsHide;
    }

    SceneObject m_Root;
    CanvasGroup m_ScrollViewCanvasGroup;
    Text m_CountText;
    Text m_CountMaxText;
    Button[] m_Tabs;
    SceneObject[] m_TabBadges;
    ScrollArea m_ScrollArea;
    Box m_Rows;
    UIMapQuestItem m_ItemCell;
    SceneObject m_EmptyRoot;
    Text m_EmptyTitle;
    Text m_EmptyText;
    Button m_CloseButton;

    IDispatcher? m_Dispatcher;

    /// <summary>
    /// A copy of the parameter's quests for both tabs, so that UpdateQuest can remove and replace
    /// entries without changing the caller's array.
    /// </summary>
    [NonSerialized]
    List<Quest> m_Quests = [];

    /// <summary>
    /// Rows of the open tab only, in the order of m_Quests.
    /// </summary>
    [NonSerialized]
    List<UIMapQuestItem> m_Items = [];
    int m_CurrentTab;
    bool m_IsUnlocking;

    protected override IEnumerator OnOpen(UIMapQuestListParam? param)
    {
        m_Dispatcher = m_Param.Dispatcher;
        m_Dispatcher.Bind(this);
        m_Quests = [.. m_Param.Quests];
        m_CloseButton.Clicked += OnClickClose;
        for (var i = 0; i < m_Tabs.Length; i++)
        {
            // Each handler needs its own copy: a lambda that captured i would see its final value,
            // m_Tabs.Length.
            var tab = i;
            m_Tabs[i].Clicked += () => ChangeTab(tab);
        }
        ShowCounts();
        ChangeTab((int)ItemTabType.NotClear);
        // Has to follow ChangeTab, because UnLock picks its rows from m_Items.
        Run(UnLock());
        yield return base.OnOpen(param);
    }

    /// <summary>Opens the locks of quests that have been unlocked since the player last saw the list: first those in sight, then the list moves on to the next ones.</summary>
    IEnumerator UnLock()
    {
        // A quest opened exactly at LastTimeOpenedAt counts as already seen.
        var rows = m_Items.FindAll(row =>
            row.Quest is { IsNew: true, IsOpened: true } && row.Quest.OpenedAt > m_Param.LastTimeOpenedAt
        );
        if (rows.Count == 0)
            yield break;
        m_IsUnlocking = true;
        rows.ForEach(row => row.Lock());
        // the list's height is known one frame after its rows were added
        yield return null;
        // The first pass jumps to its place in 0 seconds; later passes glide.
        for (var scrollSeconds = 0f; rows.Count > 0; scrollSeconds = ScrollSeconds)
        {
            yield return m_Rows.AnchorTo(ScrolledTo(rows[0]), scrollSeconds).Ease(Easing.OutQuad);
            yield return WaitFor.Seconds(UnLockWait);
            // The player may have chosen the other tab meanwhile.
            rows.RemoveAll(row => !row.Exists());
            var top = rows.Select(FromTop).FirstOrDefault();
            // Takes the rows that fit wholly into the viewport when the first one is at its top.
            // With a viewport of 600 and adjoining rows of 100, those up to 500 below the first
            // are taken, which makes six. The first row has distance 0, so each pass takes at
            // least that one if it is no taller than the viewport, and the loop comes to an end.
            var seen = rows.FindAll(row => FromTop(row) - top <= m_ScrollArea.Viewport.Size.Y - HeightOf(row));
            rows.RemoveAll(seen.Contains);
            // The filter runs row by row, so a row destroyed during the interval before its turn
            // is skipped.
            foreach (var row in seen.Where(row => row.Exists()))
            {
                row.PlayUnLock();
                yield return WaitFor.Seconds(UnLockInterval);
            }
            // The next pass reads the position of rows[0], so destroyed rows have to go first.
            rows.RemoveAll(row => !row.Exists());
        }
        m_IsUnlocking = false;
    }

    /// <summary>
    /// Stops at the end of the list: with 1000 of content and a viewport of 600, a row 700 from the
    /// top gives 400. A list shorter than the viewport gives 0.
    /// </summary>
    Vector2 ScrolledTo(UIMapQuestItem row) =>
        new(0, Math.Min(FromTop(row), Math.Max(0, m_Rows.Size.Y - m_ScrollArea.Viewport.Size.Y)));

    /// <summary>
    /// Distance from the list's top edge down to the row's, with Y growing upwards. A list top of
    /// 0, a row position of -150 and a row top of 50 give 0 + 150 - 50 = 100.
    /// </summary>
    float FromTop(UIMapQuestItem row) =>
        m_Rows.Rect.Top - row.Transform.LocalPosition.Y - ((Box)row.Transform).Rect.Top;

    static float HeightOf(UIMapQuestItem row) => ((Box)row.Transform).Size.Y;

    void ShowCounts()
    {
        m_CountText.Value = $"{m_Param.ClearedQuestAmount}";
        m_CountMaxText.Value = $"/{m_Param.QuestAmount}";
        m_TabBadges[(int)ItemTabType.NotClear].ActiveSelf = m_Quests.Exists(quest => quest.IsNew && !quest.IsCleared);
        m_TabBadges[(int)ItemTabType.Clear].ActiveSelf = m_Quests.Exists(quest =>
            quest.Status == QuestStatus.NotReceive
        );
    }

    void ChangeTab(int tab)
    {
        m_CurrentTab = tab;
        for (var i = 0; i < m_Tabs.Length; i++)
            m_Tabs[i].Interactable = i != tab;
        Fill();
        // Only a change of tab resets the place; UpdateQuest calls Fill directly and does not
        // touch it.
        m_ScrollArea.Place = new Vector2(0, 1);
    }

    void Fill()
    {
        foreach (var item in m_Items)
            item.Object.Destroy();
        m_Items.Clear();
        foreach (var quest in m_Quests.Where(quest => quest.IsCleared == (m_CurrentTab == (int)ItemTabType.Clear)))
        {
            var item = m_ItemCell.Copy(m_Rows.Object);
            item.Setup(quest, DistanceTo(quest), OnClickItem);
            m_Items.Add(item);
        }
        m_EmptyRoot.ActiveSelf = m_Items.Count == 0;
        (m_EmptyTitle.Value, m_EmptyText.Value) =
            m_CurrentTab == (int)ItemTabType.Clear
                ? ("クリアしたクエストはありません", "クリアすると、ここにならびます")
                : ("いまのクエストはありません", "お話のつづきや、ほかの県で、ふえていきます");
    }

    string DistanceTo(Quest quest) => MapQuestManager.GetLatLngDistance(m_Param.PlayerLatLng, quest.LatLng);

    void OnClickItem(UIMapQuestItem item)
    {
        m_Dispatcher?.Dispatch(Event.Detail, item);
        ShowRows(false);
    }

    void ShowRows(bool isShow) => m_ScrollViewCanvasGroup.Alpha = isShow ? 1 : 0;

    [EventHandler(Event.OnOpenDetail)]
    void OnOpenDetail() => ShowRows(false);

    /// <summary>
    /// Waits for the detail screen's own Destroy, not for Event.OnCloseDetail of this class.
    /// </summary>
    [EventHandler(UIMapQuestDetail.Event.Destroy)]
    void OnCloseDetail() => ShowRows(true);

    /// <summary>Hides the list while the folding map is open.</summary>
    [EventHandler(MapQuestManager.ReceiveEvent.OnRequestMinimapPOI)]
    void OnOpenMiniMap() => m_Root.ActiveSelf = false;

    [EventHandler(Event.UpdateQuest)]
    void UpdateQuest(UpdateQuestParam param)
    {
        var index = m_Quests.FindIndex(quest => quest.QuestId == param.Quest.QuestId);
        if (index < 0)
            return;
        if (param.IsHide)
        {
            // The stored quest decides, not the one in param. Hiding a cleared quest turns 5/20
            // into 4/19, an uncleared one turns it into 5/19.
            if (m_Quests[index].IsCleared)
                m_Param.ClearedQuestAmount--;
            m_Param.QuestAmount--;
            m_Quests.RemoveAt(index);
            Fill();
        }
        else
            m_Quests[index] = param.Quest;
        ShowCounts();
    }

    void OnClickClose() => m_Dispatcher?.Dispatch(Event.Close);

    protected override void OnBackKey()
    {
        if (!m_IsUnlocking)
            OnClickClose();
    }

    protected override void OnDestroyed()
    {
        // A screen that never got a dispatcher sends nothing. The field is cleared before the
        // dispatch, so a repeated call cannot send Destroy twice.
        if (m_Dispatcher is not { } dispatcher)
            return;
        m_Dispatcher = null;
        dispatcher.Dispatch(Event.Destroy);
    }
}

/*
 * Lists the bag in three tabs, and in overflow mode lets the player mark what to leave behind
 * until the rest fits. OnOpen wires the buttons, and ShowTab fills whichever tab is chosen from
 * the lists in Param. In list mode taps go out as events through the dispatcher. In overflow mode
 * they toggle marks in two reserve lists, one for held items and one for those on the ground, from
 * which ShowChosen works out the count and the state of the trash button. That button opens a
 * confirmation, which in turn calls Param.OnTrash with the marked ids.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

/// <summary>The robot's bag. When something new doesn't fit into it, the player chooses here what to leave behind.</summary>
public class UIMapItemList : UIListAnimationCommon<UIMapItemList.Param>
{
    public const string AssetPath = "UI/UIMapItemList";

    public enum Event
    {
        /// <summary>With a `MapStateMain.ItemDetailParam`.</summary>
        ConsumeItem = 0,

        /// <summary>These two with the data of the cell.</summary>
        OrnamentItem = 1,
        ImportamtItem = 2,
    }

    /// <summary>
    /// Decides what a tap on a consumable does: ItemList opens its detail, ItemOverflow marks it to
    /// be left behind.
    /// </summary>
    public enum Type
    {
        ItemList = 0,
        ItemOverflow = 1,
    }

    /// <summary>
    /// The values are used as indexes into m_Tabs and as the tab numbers from m_TabRoot, so the
    /// order must match in all three places.
    /// </summary>
    public enum ItemTabType
    {
        Consume = 0,
        Ornament = 1,
        Important = 2,
    }

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher;
        public Type Type;
        /// <summary>
        /// Compared with the number of entries, since each held or dropped consumable takes one
        /// place.
        /// </summary>
        public int BackCapacity;
        public bool CanFishing;

        /// <summary>Shows only items with these effects; all when it is empty.</summary>
        public ItemEffectType[] ShowEffectTypes = [];
        public List<UserConsumableItem> UserConsumeItemList = [];
        public List<UserItem> UserImportantItemList = [],
            UserOrnamentMaterialItemList = [],
            UserOrnamentToolItemList = [];

        /// <summary>The items on the ground for which the bag has no room.</summary>
        public List<UnacquiredDropConsumeItem> UnacquiredDropConsumeItems = [];

        /// <summary>Called with the ids of the items thrown out of the bag, and the kinds of those left on the ground.</summary>
        public Action<string[], long[]>? OnTrash;
        public Action OnClose;
        public MiniMapIconType DestinationMiniMapIconType;
        public int? DestinationQuestId;
        /// <summary>
        /// Asked anew each time a detail opens; null counts as not full.
        /// </summary>
        public Func<bool>? IsStaminaMax;

        /// <summary>Makes the parameters of a list with all that the player has.</summary>
        public static Param Create(Type type, IDispatcher dispatcher, Action onClose)
        {
            // The filter, the items on the ground, CanFishing and OnTrash keep their defaults
            // here, so a caller that needs them sets them on the result.
            var user = UserManager.I;
            return new()
            {
                Type = type,
                Dispatcher = dispatcher,
                OnClose = onClose,
                BackCapacity = BagCapacity,
                UserConsumeItemList = user.UserConsumeItemList ?? [],
                UserOrnamentMaterialItemList = Held(user.UserMaterialItemList),
                UserOrnamentToolItemList = Held(user.UserToolItemList),
                UserImportantItemList = Held(
                    MasterDataManager
                        .I.ItemList?.Where(item => item.Type == ItemType.PreciousItem)
                        .Select(item => user.UserItemList.GetUserItem(item.Id))
                ),
            };

            // OfType drops the nulls, which stand for items that the player doesn't have, and a
            // null source gives an empty list.
            static List<UserItem> Held(IEnumerable<UserItem?>? items) =>
                [.. items?.OfType<UserItem>().Where(item => item.Amount > 0) ?? []];
        }
    }

    /// <summary>An item for which the bag has no room. `Id` tells apart several of one kind.</summary>
    public record UnacquiredDropConsumeItem(CommonItem CommonItem, ConsumableItem ConsumableItem, int Id);

    /// <summary>
    /// Must stay a record: marks are made afresh for each comparison, and Contains, Remove and ==
    /// find them by value. The Id keeps two drops of one kind apart.
    /// </summary>
    record AbandonReserveParam(long ConsumableItemId, int Id);

    [Serializable]
    public class TabInfo
    {
        public SceneObject Root;
        public ScrollView ScrollView;
        public SceneObject Cell;
        public SceneObject Empty;
        public SceneObject Badge;
    }

    /// <summary>How many items fit into the bag, with the backpack that the robot wears.</summary>
    public static int BagCapacity => CapacityWith(UserManager.I.GetCurrentEquipment(EquipmentType.Backpack));

    /// <summary>
    /// Without a backpack the default capacity alone applies.
    /// </summary>
    public static int CapacityWith(Equipment? backpack) =>
        Equipment.BackpackDefaultCapacity + (backpack?.AdditionalCapacity ?? 0);

    /// <summary>True for a backpack that can't hold what the robot carries.</summary>
    public static bool IsTooSmall(Equipment part) =>
        part.EquipmentType == EquipmentType.Backpack
        && UserManager.I.CalcConsumeItemAmount(ConsumableItemType.Map) > CapacityWith(part);

    const int CellCount = 24;

    Text m_CountText;
    Text m_CapacityText;
    SceneObject m_CountRow;
    Text m_SelectedCountText;
    TabInfo[] m_Tabs = [];
    UICommonTabRoot m_TabRoot;
    Button m_TrashButton;
    Button m_CloseButton;
    SceneObject m_ListFooter;
    SceneObject m_OverflowFooter;
    Color m_FitColor,
        m_OverColor;

    /// <summary>
    /// The entries of the consumable tab as last built, held items first and then those on the
    /// ground. The trash button counts them, and marks are turned back into entries through this
    /// list.
    /// </summary>
    [NonSerialized]
    List<UIMapConsumeItem.Param> m_ConsumableFutureList = [];
    /// <summary>
    /// The marks of held items, by their own id and in the order of choosing.
    /// </summary>
    readonly List<string> m_TrashReserveItemList = [];
    /// <summary>
    /// The marks of items on the ground, which have no user id yet.
    /// </summary>
    readonly List<AbandonReserveParam> m_AbandonReserveItemList = [];

    bool IsOverflow => m_Param.Type == Type.ItemOverflow;

    protected override IEnumerator OnOpen(Param? param)
    {
        // OnFocusPushEvent isn't called directly; its EventHandler attribute is meant for the
        // dispatcher bound here.
        m_Param.Dispatcher.Bind(this);
        m_CapacityText.Value = $"/{m_Param.BackCapacity}";
        m_ListFooter.ActiveSelf = !IsOverflow;
        m_OverflowFooter.ActiveSelf = IsOverflow;
        m_CloseButton.Clicked += () => m_Param.OnClose();
        m_TrashButton.Clicked += OnClickTrash;
        // The callback for the first tab is off, because ShowTab below fills it without the sound
        // that OnTabChange plays.
        m_TabRoot.Initialize(m_ListDispatcher, OnTabChange, 0, isDefaultTabCallBack: false);
        // Who wants to fish and has one rod needn't choose it.
        if (
            m_Param.ShowEffectTypes is [ItemEffectType.Fishing]
            && m_Param.UserConsumeItemList.Where(IsShown).ToArray() is [var rod]
        )
            OpenDetail(rod);
        // Comes after OpenDetail, which clears the new flag of a single rod, so that its cell is
        // built without a badge.
        ShowTab(ItemTabType.Consume);
        ShowBadges();
        yield return base.OnOpen(param);
    }

    protected override void OnBackKey() => m_Param.OnClose();

    void OnTabChange(int tab)
    {
        SoundManager.I.PlaySe(SoundId.SE.ButtonTab);
        ShowTab((ItemTabType)tab);
    }

    /// <summary>
    /// Fills the tab anew each time it is shown, so changes made while another tab was open appear.
    /// </summary>
    void ShowTab(ItemTabType tab)
    {
        for (var i = 0; i < m_Tabs.Length; i++)
            m_Tabs[i].Root.ActiveSelf = i == (int)tab;
        // A list of rods or snacks alone doesn't tell how full the bag is.
        m_CountRow.ActiveSelf = tab == ItemTabType.Consume && m_Param.ShowEffectTypes is not { Length: > 0 };
        switch (tab)
        {
            case ItemTabType.Consume:
                ShowConsumables();
                break;
            case ItemTabType.Ornament:
                SetListScroll(tab, OrnamentItems());
                break;
            case ItemTabType.Important:
                SetListScroll(tab, ImportantItems());
                break;
        }
    }

    /// <summary>
    /// An empty list isn't built at all; the scroll view is hidden and the Empty object takes its
    /// place.
    /// </summary>
    void SetListScroll<T>(ItemTabType type, List<T> list)
    {
        var tab = m_Tabs[(int)type];
        tab.ScrollView.Object.ActiveSelf = list.Count > 0;
        tab.Empty.ActiveSelf = list.Count == 0;
        if (list.Count > 0)
            tab.ScrollView.Build(list, tab.Cell, CellCount);
    }

    void ShowConsumables()
    {
        m_ConsumableFutureList =
        [
            .. m_Param
                .UserConsumeItemList.Where(IsShown)
                .Select(item => new UIMapConsumeItem.Param { UserConsumableItem = item }),
            .. m_Param.UnacquiredDropConsumeItems.Select(item => new UIMapConsumeItem.Param
            {
                UnacquiredDropConsumeItem = item,
            }),
        ];
        for (var i = 0; i < m_ConsumableFutureList.Count; i++)
        {
            var cell = m_ConsumableFutureList[i];
            cell.ListDispatcher = m_ListDispatcher;
            // Numbered from 1 across both kinds: after three held items, the first one on the
            // ground gets 4.
            cell.Index = i + 1;
            cell.Type = m_Param.Type;
            cell.CanFishing = m_Param.CanFishing;
            cell.OnClick = OnClickConsumable;
            // Looks up the marks when the cell is drawn, so a cell that is filled again shows the
            // present state.
            cell.CheckSelectedFunc = item => IsChosen(item.Data);
        }
        // Nine held items and two on the ground make 11, which is over a capacity of 10 and gets
        // m_OverColor.
        var count = m_ConsumableFutureList.Count;
        m_CountText.Value = count.ToString();
        m_CountText.Color = count > m_Param.BackCapacity ? m_OverColor : m_FitColor;
        SetListScroll(ItemTabType.Consume, m_ConsumableFutureList);
        // The number of entries may have changed, and the trash button depends on it.
        ShowChosen();
    }

    /// <summary>
    /// Only map consumables qualify. With a filter, one matching effect is enough.
    /// </summary>
    bool IsShown(UserConsumableItem item) =>
        item.ConsumableItemType == ConsumableItemType.Map
        && (
            m_Param.ShowEffectTypes is not { Length: > 0 } wanted
            || wanted.Any(type => item.IsTargetEffectItem((int)type))
        );

    /// <summary>
    /// The index runs on from materials to tools: after four materials the first tool gets 5.
    /// </summary>
    List<UIMapOrnamentItem.Param> OrnamentItems() =>
        [
            .. m_Param
                .UserOrnamentMaterialItemList.Concat(m_Param.UserOrnamentToolItemList)
                .Select(
                    (held, i) =>
                        new UIMapOrnamentItem.Param
                        {
                            ListDispatcher = m_ListDispatcher,
                            Index = i + 1,
                            Item = MasterDataManager.I.FindItem(held.ItemId)!,
                            Amount = held.Amount,
                            Type = m_Param.Type,
                            OnClick = cell => m_Param.Dispatcher.Dispatch(Event.OrnamentItem, cell.Data),
                        }
                ),
        ];

    List<UIMapImportantItem.Param> ImportantItems() =>
        [
            .. m_Param.UserImportantItemList.Select(
                (held, i) =>
                    new UIMapImportantItem.Param
                    {
                        ListDispatcher = m_ListDispatcher,
                        Index = i + 1,
                        Item = MasterDataManager.I.FindItem(held.ItemId)!,
                        Amount = held.Amount,
                        IsNew = held.IsNew,
                        Type = m_Param.Type,
                        OnClick = cell =>
                        {
                            // Dispatched before the flags are cleared, so the data still says
                            // whether the item was new.
                            m_Param.Dispatcher.Dispatch(Event.ImportamtItem, cell.Data);
                            // The cell's copy and the held item must both change: ShowBadges and
                            // the next build of this tab read the held item.
                            cell.Data.IsNew = held.IsNew = false;
                            cell.OnOpenDetail();
                            ShowBadges();
                        },
                    }
            ),
        ];

    /// <summary>
    /// Works from the flags of the items, so it must run again after one is cleared. The filter
    /// plays no part: a new map consumable that isn't shown still lights the badge.
    /// </summary>
    void ShowBadges()
    {
        m_Tabs[(int)ItemTabType.Consume].Badge.ActiveSelf =
            !IsOverflow
            && m_Param.UserConsumeItemList.Exists(item =>
                item.IsNew && item.ConsumableItemType == ConsumableItemType.Map
            );
        m_Tabs[(int)ItemTabType.Important].Badge.ActiveSelf =
            !IsOverflow && m_Param.UserImportantItemList.Exists(item => item.IsNew);
    }

    /// <summary>Shows what is left after something was thrown away.</summary>
    public void ResetConsumableList(List<UserConsumableItem> items)
    {
        m_Param.UserConsumeItemList = items;
        // Empties the very list that the Param was given, so whoever shares it sees it empty too.
        m_Param.UnacquiredDropConsumeItems.Clear();
        ShowConsumables();
    }

    /// <summary>Handles a tap on an item, and returns whether the item is selected now.</summary>
    bool OnClickConsumable(UIMapConsumeItem cell)
    {
        if (IsOverflow)
        {
            // The mark must change before ShowChosen counts the marks.
            var isChosen = Toggle(cell.Data);
            ShowChosen();
            return isChosen;
        }
        // Outside overflow mode the entry must be a held item, as one on the ground has no detail
        // to open.
        OpenDetail(cell.UserConsumableItem!);
        // OpenDetail clears the flag of the item and the badge of the tab; the badge of the cell
        // itself is hidden here.
        cell.OnOpenDetail();
        return false;
    }

    void OpenDetail(UserConsumableItem item)
    {
        m_Param.Dispatcher.Dispatch(
            Event.ConsumeItem,
            new MapStateMain.ItemDetailParam
            {
                UserConsumableItem = item,
                CanFishing = m_Param.CanFishing,
                DestinationMiniMapIconType = m_Param.DestinationMiniMapIconType,
                DestinationQuestId = m_Param.DestinationQuestId,
                IsStaminaMax = m_Param.IsStaminaMax?.Invoke() == true,
            }
        );
        // Cleared after the event, and before ShowBadges reads it.
        item.IsNew = false;
        ShowBadges();
    }

    /// <summary>
    /// Opens the tutorial item as a tap would. Another button, or a bag without that item, does
    /// nothing.
    /// </summary>
    [EventHandler(BgFocusButton.Event.Push)]
    void OnFocusPushEvent(FocusButton button)
    {
        if (
            button == FocusButton.BagItem
            && m_Param.UserConsumeItemList.Find(UIMapConsumeItem.IsTutorialItem) is { } pudding
        )
            OpenDetail(pudding);
    }

    // What the player leaves behind, in the form that the server needs.

    static AbandonReserveParam MarkOf(UnacquiredDropConsumeItem drop) =>
        new(drop.ConsumableItem.ConsumableItemId, drop.Id);

    bool IsChosen(UIMapConsumeItem.Param entry) =>
        entry.UserConsumableItem is { } held
            ? m_TrashReserveItemList.Contains(held.UserConsumableItemId)
            : m_AbandonReserveItemList.Contains(MarkOf(entry.UnacquiredDropConsumeItem!));

    bool Toggle(UIMapConsumeItem.Param entry)
    {
        if (entry.UserConsumableItem is { } held)
            return Toggle(m_TrashReserveItemList, held.UserConsumableItemId);
        return Toggle(m_AbandonReserveItemList, MarkOf(entry.UnacquiredDropConsumeItem!));
    }

    /// <summary>
    /// Remove tells whether the mark was there. Toggling A in [A, B] leaves [B] and returns false;
    /// a second time gives [B, A] and true.
    /// </summary>
    static bool Toggle<T>(List<T> marks, T mark)
    {
        if (marks.Remove(mark))
            return false;
        marks.Add(mark);
        return true;
    }

    void ShowChosen()
    {
        var chosen = m_TrashReserveItemList.Count + m_AbandonReserveItemList.Count;
        m_SelectedCountText.Value = chosen.ToString();
        // With 12 entries and room for 10, one mark leaves 11 and keeps the button off, while two
        // leave 10 and turn it on. More may be marked than needed.
        m_TrashButton.Interactable = m_ConsumableFutureList.Count - chosen <= m_Param.BackCapacity;
    }

    /// <summary>
    /// Each mark must still have its entry, as the results of Find are taken as not null. OnTrash
    /// gets held items by their own ids but those on the ground by kind, so two drops of one kind
    /// give the same number twice.
    /// </summary>
    void OnClickTrash()
    {
        var entries = m_ConsumableFutureList;
        Stacker.Push<UIMapItemOverflowTrashConfirm>(
            UIMapItemOverflowTrashConfirm.AssetPath,
            new UIMapItemOverflowTrashConfirm.Param
            {
                ItemParamList =
                [
                    .. m_TrashReserveItemList.Select(id =>
                        entries.Find(entry => entry.UserConsumableItem?.UserConsumableItemId == id)!
                    ),
                    .. m_AbandonReserveItemList.Select(mark =>
                        entries.Find(entry => entry.UnacquiredDropConsumeItem is { } drop && MarkOf(drop) == mark)!
                    ),
                ],
                OnTrash = () =>
                    m_Param.OnTrash?.Invoke(
                        [.. m_TrashReserveItemList],
                        [.. m_AbandonReserveItemList.Select(mark => mark.ConsumableItemId)]
                    ),
                OnCancel = () => Stacker.Pop(),
            }
        );
    }
}

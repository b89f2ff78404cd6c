/*
 * Builds the gift screen's tabs and keeps their lists, scroll positions and new marks in step with
 * user and shop data. Changes go through Apply: Rebuild makes the tabs, then ShowTab dispatches a
 * click on one, whose OnSelect callback runs UpdateDisplay to fill the matching display. Each tab
 * carries closures that show its list, look for new items and read the scroll position. Three
 * displays serve all the tabs, so the position of a tab can be read only while its list is on
 * display.
 */
using Brevant.Net;
using Quorix.SimpleEvent;

namespace Brevant.Live;

// Its tabs are made anew whenever their lists change.
public partial class UILiveGiftSelect
{
    readonly List<UILiveGiftSelectTab> m_Tabs = [];
    readonly GiftBadgeFlags m_SeenItems = new();

    /// <summary>Index into the tabs, -1 for none.</summary>
    int m_SelectedTabIndex = -1;

    /// <summary>Scroll positions by category. They outlive the screen.</summary>
    [NonSerialized]
    Dictionary<int, float> m_TabScrollPositions = [];

    [NonSerialized]
    LiveShopData[] m_LiveGameShopDatas = [];
    /// <summary>
    /// Category ids. Open and Choose rebuild from the current list; UpdateDefault sets it back to
    /// the default one.
    /// </summary>
    int[] m_DefaultShopList = [],
        m_CurrentShopList = [];

    [NonSerialized]
    List<UserGiftItem> m_UserGiftCache = [];

    /// <summary>Ornaments by category.</summary>
    readonly Dictionary<int, List<OrnamentData>> m_Ornaments = [];

    [NonSerialized]
    List<OrnamentData> m_UserOrnamentList = [];

    /// <summary>The tab that opens when the player hasn't chosen one.</summary>
    int m_FirstTab;

    public IReadOnlyList<UILiveGiftSelectTab> Tabs => m_Tabs;
    UILiveGiftSelectTab? SelectedTab => m_SelectedTabIndex < 0 ? null : m_Tabs[m_SelectedTabIndex];

    /// <summary>In a new user's first lives the tabs stay as they are.</summary>
    [EventHandler(RecieveEvent.Update)]
    void Apply(DisplayParam param)
    {
        // Has to come before Rebuild, which empties m_Tabs and so takes away the tab that the
        // selected index points to.
        SaveScrollPosition();
        if (!SaveData.I.Live.IsOpeningLive)
            Rebuild(param);
        ShowTab();
    }

    /// <summary>Opens the tab that was open last, or the first.</summary>
    void ShowTab()
    {
        var wished = m_SelectedTabIndex < 0 ? m_FirstTab : m_SelectedTabIndex;
        // A rebuild can leave fewer tabs: index 4 with 3 tabs becomes 2. Without tabs the index is
        // 0, the check below fails and none is selected.
        var index = Math.Clamp(wished, 0, Math.Max(m_Tabs.Count - 1, 0));
        // Without this, UpdateDisplay would first save a scroll position for the tab now at the
        // old index, though the display may still show the list of another category.
        m_SelectedTabIndex = -1;
        if (index < m_Tabs.Count)
            m_Dispatcher.Dispatch(UILiveGiftSelectTab.Event.OnClick, m_Tabs[index]);
        ShowBadge();
    }

    void Rebuild(DisplayParam param)
    {
        m_Dispatcher.Dispatch(Event.AllClear);
        m_Tabs.Clear();
        // Comes before the tabs are added, since they are given these lists, and before m_FirstTab
        // is worked out from what the player holds.
        if (param is { UsedOrnament: { } used, UsedOrnamentSet: { } usedSets })
            TakeOrnaments(used, usedSets);
        m_UserGiftCache = GiftSelectOrder.Supported(UserManager.I.UserGiftList ?? [], m_LiveId);
        // OfType drops the categories for which no info was found. Equal priorities keep the order
        // of the incoming list.
        LiveShopItemCategoryInfo[] infos =
        [
            .. param
                .LiveShopCategoryList.Select(MasterDataManager.I.GetLiveShopInfo)
                .OfType<LiveShopItemCategoryInfo>()
                .OrderByDescending(info => info.Priority),
        ];
        foreach (var info in infos)
            AddTab(info);
        // A player who holds nothing yet begins at the next tab, where he finds what he can give.
        var holdsNothing = !m_UserGiftCache.Exists(held => held.Amount > 0) && m_UserOrnamentList.Count == 0;
        // If the user tab is the only one, ShowTab clamps this 1 back to 0.
        m_FirstTab = infos is [{ Type: LiveShopItemCategoryType.UserItem }, ..] && holdsNothing ? 1 : 0;
    }

    void TakeOrnaments(UsedOrnamentItem[] used, UsedOrnamentItemSet[] usedSets)
    {
        var control = m_OrnamentDisplay.IdControl;
        // An ornament can turn up once for each performer, so one entry per type and Id is kept.
        // The type belongs to the key because equal Ids of two types are different things.
        m_UserOrnamentList =
        [
            .. m_Wearers
                .SelectMany(one => OrnamentData.CreateUserOrnamentDataList(control, used, usedSets, one.PellomaId))
                .DistinctBy(data => (data.GetCommonItemTypeInt(), data.Id)),
        ];
        // Replaces only the categories that the shop data contains; other entries of m_Ornaments
        // stay.
        foreach (var shop in m_LiveGameShopDatas)
            if ((LiveShopItemCategory)shop.Category is LiveShopItemCategory.Accessory or LiveShopItemCategory.Costume)
                m_Ornaments[shop.Category] = OrnamentData.CreateOrnamentDataList(
                    control,
                    (LiveShopItemCategory)shop.Category,
                    shop.ShopItems,
                    used,
                    usedSets
                );
    }

    /// <summary>
    /// Type is tested before the costume and accessory flags, and what remains is looked up in the
    /// shop data. A costume or accessory category without a list still gets a tab, an empty one,
    /// while a remaining category that the shop data lacks gets none.
    /// </summary>
    void AddTab(LiveShopItemCategoryInfo info)
    {
        if (info.Type == LiveShopItemCategoryType.UserItem)
            AddUserTab(info);
        else if (info.Type == LiveShopItemCategoryType.Book)
            AddGiftTab(
                info,
                GiftSelectOrder.Books(
                    (MasterDataManager.I.AllBookList ?? []).Where(book =>
                        TimeManager.I.IsPeriod(book.StartAt, book.EndAt)
                    ),
                    LiveTutorials.IsYellTutorial ? m_FirstYell : UserManager.I.GiftForStage
                )
            );
        else if (info.IsCostume || info.IsAccessory)
            AddOrnamentTab(
                info,
                GiftSelectOrder.Ornaments(m_Ornaments.GetValueOrDefault(info.LiveShopItemCategoryId, []))
            );
        else if (m_LiveGameShopDatas.FirstOrDefault(shop => shop.Category == info.LiveShopItemCategoryId) is { } shop)
            AddGiftTab(info, GiftSelectOrder.Articles(shop.ShopItems));
    }

    void AddUserTab(LiveShopItemCategoryInfo info)
    {
        // These rows are fixed when the tab is made, whereas the check for new items reads the two
        // fields each time it is called.
        var gifts = m_UserGiftCache.ConvertAll(held => new GiftData(held));
        AddTab(
            info,
            place => m_UserGiftDisplay.Show(info.Name, gifts, m_UserOrnamentList, m_TargetPellomaId, place),
            () => m_UserGiftCache.Exists(held => held.IsNew) || m_UserOrnamentList.Exists(data => data.IsNew()),
            () => m_UserGiftDisplay.ScrollPosition
        );
    }

    /// <summary>
    /// For a shop article the article's own flag decides; gift.IsNew counts only where there is no
    /// article.
    /// </summary>
    void AddGiftTab(LiveShopItemCategoryInfo info, List<GiftData> gifts) =>
        AddTab(
            info,
            place => m_GiftDisplay.Show(gifts, place),
            () => gifts.Exists(gift => gift.ShopItem?.IsNew ?? gift.IsNew),
            () => m_GiftDisplay.ScrollPosition
        );

    /// <summary>
    /// A new article marks the tab only if the chosen performer can wear it. The performer is read
    /// at each call, so the answer follows Choose without a new tab.
    /// </summary>
    void AddOrnamentTab(LiveShopItemCategoryInfo info, List<OrnamentData> list) =>
        AddTab(
            info,
            place => m_OrnamentDisplay.Show(info.Name, list, m_TargetPellomaId, place),
            () => list.Exists(data => data.ShopItem?.IsNew == true && data.CanWear(m_TargetPellomaId)),
            () => m_OrnamentDisplay.ScrollPosition
        );

    /// <summary>`show` displays the list at its last scroll position, and returns its length.</summary>
    void AddTab(LiveShopItemCategoryInfo info, Func<float, int> show, Func<bool> hasNew, Func<float> getScrollPosition)
    {
        var tab = Utility.Instantiate(m_TabTemplate.Object, m_TabsRoot).Get<UILiveGiftSelectTab>()!;
        tab.Object.ActiveSelf = true;
        m_Tabs.Add(tab);
        tab.SetUp(
            new UILiveGiftSelectTab.Param
            {
                Dispatcher = m_Dispatcher,
                ShopInfo = info,
                OnSelect = _ => UpdateDisplay(tab, show),
                CheckNewItemExist = hasNew,
                GetScrollPosition = getScrollPosition,
            }
        );
    }

    void UpdateDisplay(UILiveGiftSelectTab tab, Func<float, int> show)
    {
        // Saves the position of the tab being left, while its list is still shown and before the
        // index moves on.
        SaveScrollPosition();
        m_GiftDisplay.Hide();
        m_OrnamentDisplay.Hide();
        m_UserGiftDisplay.Hide();
        m_SelectedTabIndex = m_Tabs.IndexOf(tab);
        // A category without a saved position starts at 1, the top. The length returned by show
        // decides whether the empty notice appears.
        m_EmptyObj.ActiveSelf = show(m_TabScrollPositions.GetValueOrDefault(tab.CategoryId, 1)) == 0;
        m_EmptyText.Value = $"{tab.Info.Name}はありません";
        ShowWearers(tab);
    }

    void AddWearer(int performer)
    {
        var wearer = m_WearerTemplate.Copy(m_WearersRow);
        wearer.Object.ActiveSelf = true;
        m_Wearers.Add(wearer);
        wearer.Setup(performer, Choose);
    }

    /// <summary>The lists change to what this performer can wear.</summary>
    void Choose(int performer)
    {
        m_TargetPellomaId = performer;
        // ShowTab selects the tab again and so hands the new performer to its display, even in an
        // opening live, where Apply skips Rebuild.
        Apply(new DisplayParam(null, null, m_CurrentShopList));
    }

    void ShowWearers(UILiveGiftSelectTab tab)
    {
        // A single performer leaves nothing to choose, and on the user tab the row is of use only
        // if there are ornaments.
        m_WearersRoot.ActiveSelf =
            m_Wearers.Count > 1
            && (
                tab.Info.IsCostume
                || tab.Info.IsAccessory
                || tab.CategoryType == LiveShopItemCategoryType.UserItem && m_UserOrnamentList.Count > 0
            );
        foreach (var wearer in m_Wearers)
            wearer.IsChosen = wearer.PellomaId == m_TargetPellomaId;
    }

    /// <summary>
    /// Does nothing while no tab is selected. The key is the category and not the index, which can
    /// change with a rebuild.
    /// </summary>
    void SaveScrollPosition()
    {
        if (SelectedTab is { } tab)
            m_TabScrollPositions[tab.CategoryId] = tab.ScrollPosition;
    }

    void ShowBadge() =>
        m_Dispatcher.Dispatch(UILiveFooter.ReceivedEvent.SetGiftBadge, m_Tabs.Exists(tab => tab.ContainsNewItem));

    [EventHandler(RecieveEvent.UpdateDefault)]
    void UpdateDefault()
    {
        m_CurrentShopList = m_DefaultShopList;
        Apply(new DisplayParam(null, null, m_DefaultShopList));
    }

    /// <summary>
    /// Only stores the list; the tabs change when UpdateDefault comes. An opening live keeps its
    /// list.
    /// </summary>
    [EventHandler(RecieveEvent.ApplyDefault)]
    void ApplyDefault(int[] categories) =>
        m_DefaultShopList = SaveData.I.Live.IsOpeningLive ? m_DefaultShopList : categories;

    /// <summary>
    /// Only stores the list, which the next Open, Choose or change of held gifts applies.
    /// </summary>
    [EventHandler(RecieveEvent.ApplyShopList)]
    void ApplyShopList(int[] categories) =>
        m_CurrentShopList = SaveData.I.Live.IsOpeningLive ? m_CurrentShopList : categories;

    /// <summary>
    /// The confirmation clears the item's own flag before it sends this, so the badges can be
    /// worked out anew at once. The id itself waits for UpdateItemBadgeFlag.
    /// </summary>
    [EventHandler(RecieveEvent.AddCheckedNewItem)]
    void AddCheckedNewItem(int shopItemId)
    {
        m_SeenItems.Add(shopItemId);
        CheckBadges();
    }

    [EventHandler(RecieveEvent.AddCheckedNewUserItem)]
    void AddCheckedNewUserItem(UserItemPram item)
    {
        m_SeenItems.Add(item);
        CheckBadges();
    }

    void CheckBadges()
    {
        SelectedTab?.CheckNewItemExist();
        ShowBadge();
    }

    /// <summary>A new user's first lives tell the server nothing.</summary>
    [EventHandler(RecieveEvent.UpdateItemBadgeFlag)]
    void UpdateItemBadgeFlag()
    {
        // Who closes the program in a live has neither any more.
        if (!SaveData.IsValid() || !NetworkManager.IsValid())
            return;
        // Clearing keeps the items seen in an opening live from being sent by a later call.
        if (SaveData.I.Live.IsOpeningLive)
            m_SeenItems.Clear();
        else
            m_SeenItems.Send();
    }

    /// <summary>Called when the number of held gifts has changed. When there are more, the tab has something new.</summary>
    void UpdateHeldGifts()
    {
        if (m_Tabs.TrueForAll(tab => tab.CategoryType != LiveShopItemCategoryType.UserItem))
            return;
        // This runs at each notice about user data, whatever has changed in it, so it stops when
        // the supported gifts are the same as before.
        var held = GiftSelectOrder.Supported(UserManager.I.UserGiftList ?? [], m_LiveId);
        if (held.EqualList(m_UserGiftCache))
            return;
        // Must be taken before Apply, because Rebuild replaces m_UserGiftCache and the counts
        // would then agree. With 3 cached and 4 held it is true.
        var hasMore = held.Count > m_UserGiftCache.Count;
        m_SelectedTabIndex = 0;
        Apply(new DisplayParam(null, null, m_CurrentShopList));
        // Comes last, because Apply ends in ShowBadge, which may just have turned the badge off.
        if (hasMore)
            m_Dispatcher.Dispatch(UILiveFooter.ReceivedEvent.SetGiftBadge, true);
    }
}

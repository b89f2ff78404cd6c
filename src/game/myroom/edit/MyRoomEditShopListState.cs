/*
 * Runs the shop list and the screens that open over it: the confirm screen and the sort screen.
 * Choosing an article checks the player's rank, clears a new badge through the server if there is
 * one, and then opens the confirm screen. Placement hands the article to the parent state and
 * leaves for object placement or decoration. Filters and order live in the room's shared
 * MyRoomSort, so each change there is followed by a new sort and a freshly built list for the
 * screen.
 */
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.SimpleEvent;
using Sort = Brevant.UIMyRoomSort<Brevant.UIMyRoomShopSort.Param>;

namespace Brevant;

/// <summary>The shop. What is chosen is only tried in the room, and bought when it stays.</summary>
public class MyRoomEditShopListState : MyRoomEditListState
{
    /// <summary>
    /// Both screens are null until their push succeeds, and again after OnFinish, so calls on them
    /// use a null check.
    /// </summary>
    UIMyRoomShopList? m_uiShopList;
    UIMyRoomConfirm? m_uiShopConfirm;

    static MyRoomSort Sorting => Room.Sort;

    protected override void OnStart()
    {
        // Sorts first, because the parameters below are built from the sorted ShopList.
        Sorting.ShopListSort();
        ParentState.SetCockpitEnable(false);
        // MissingThemes takes one ThemeID from each article that IsSold rejects, so a theme may
        // occur in it several times.
        PushScreen<UIMyRoomShopList>(
                UIMyRoomShopList.AssetPath,
                new UIMyRoomShopList.Param
                {
                    Dispatcher = Dispatcher,
                    IsLesson = Owner.IsEditRoomTutorial,
                    ShopList = CreateShopList(),
                    MissingThemes =
                    [
                        .. Sorting
                            .ShopList.SelectMany(group => group)
                            .Where(item => !IsSold(item))
                            .Select(item => item.ThemeID),
                    ],
                    CategoryList = Categories,
                    BuyFilter = Sorting.ShopBuyFilter,
                    NewFilter = Sorting.ShopNewFilter,
                    ThemeFilter = Sorting.ShopThemeFilter,
                    ThemeColorFilter = Sorting.ShopThemeColorFilter,
                    SortCondition = (int)Sorting.ShopSortCondition,
                    SortOrder = Sorting.ShopSortOrder,
                }
            )
            .ObserveSuccess(screen => m_uiShopList = screen);
    }

    protected override void OnFinish()
    {
        m_uiShopList = null;
        m_uiShopConfirm = null;
    }

    /// <summary>Returns whether the shop sells the article: some are only for those who have their catalogue.</summary>
    internal static bool IsSold(MyRoomShopItem item) =>
        item.CatalogId == 0
        || UserManager.I.UserDataSet?.UserMyRoomCatalogList?.Any(own => own.MyRoomCatalogId == item.CatalogId) == true;

    /// <summary>
    /// Builds new cell data on every call, keeping the order of groups and articles. A group with
    /// nothing on sale is dropped, so groups with 3, 0 and 1 sold articles give two lists.
    /// </summary>
    static List<List<UIMyRoomShopItem.Param>> CreateShopList() =>
        [
            .. Sorting
                .ShopList.Select(group =>
                    group
                        .Where(IsSold)
                        .Select(item => new UIMyRoomShopItem.Param
                        {
                            Data = item,
                            IsNew = UserManager.I.FindUserMyRoomShopItemGroup(item.GroupId)?.IsNewBadge == true,
                            ListDispatcher = new EventDispatcher<EventHandlerAttribute>(),
                        })
                        .ToList()
                )
                .Where(group => group.Count > 0),
        ];

    [EventHandler(UIMyRoomShopList.Event.Select)]
    public void OnSelectShopListEvent(UIMyRoomShopList.Result result)
    {
        // The first article stands for its whole group in the rank and badge checks, so the result
        // must hold at least one.
        var first = result.Data[0];
        // A level equal to the required rank is enough: with 10 required, level 9 gets the dialog
        // and level 10 goes on.
        if (UserManager.I.UserData.RankGauge.Level < first.RequiredRank)
        {
            MyRoomEditState.OpenOkDialog(MessageId.CommonData.LockConditionFormat_Rank, first.RequiredRank);
            return;
        }
        // The pattern also matches when no group is found, so an unknown group opens the confirm
        // screen directly, just like one whose badge is gone. Below this block, known is never
        // null.
        if (UserManager.I.FindUserMyRoomShopItemGroup(first.GroupId) is not { IsNewBadge: true } known)
        {
            PushConfirmUI(result);
            return;
        }
        // The badge is cleared before the request goes out, while the confirm screen waits for
        // success. Choosing the group again meanwhile takes the direct way above.
        known.IsNewBadge = false;
        NetworkManager.I.Request(
            new MyRoomShowShopItemApi
            {
                Param = { MyRoomShopItemGroupId = (uint)first.GroupId },
                OnSuccess = _ => PushConfirmUI(result),
            }
        );
    }

    void PushConfirmUI(UIMyRoomShopList.Result result) =>
        PushScreen<UIMyRoomConfirm>(
                UIMyRoomConfirm.AssetPath,
                new UIMyRoomConfirm.Param
                {
                    Dispatcher = Dispatcher,
                    ItemList = result.Data,
                    Index = result.Index,
                    ThemeList = ThemesOf(result.Data.SelectMany(item => item.ThemeIDs)),
                }
            )
            .ObserveSuccess(screen => m_uiShopConfirm = screen);

    [EventHandler(UIMyRoomConfirm.Event.Disp)]
    public void OnDispConfirmEvent(MyRoomObject info) => Screens.StartCaptureModel(info);

    [EventHandler(UIMyRoomConfirm.Event.Close)]
    public void OnCloseConfirmEvent()
    {
        PopScreen();
        Screens.EndCaptureModel();
    }

    [EventHandler(UIMyRoomConfirm.Event.Placement)]
    public void OnPlacementConfirmEvent(MyRoomShopItem item)
    {
        // The article has to be on the parent before any transition, as EditDeco is dispatched
        // without a parameter.
        ParentState.SelectItem = item;
        // Two screens have to go: the outer call takes the confirm screen, and its callback takes
        // the list beneath.
        PopScreen(() => PopScreen());
        Screens.EndCaptureModel();
        // Furniture is placed as Temporary, which sets it apart from a piece out of storage;
        // anything else goes to the decoration state.
        if (item.IsObject)
            PlaceObject(item.ItemId, MyRoomConstants.ObjectSelect.Temporary);
        else
            Manager.Dispatch(Transition.EditDeco);
    }

    [EventHandler(UIMyRoomShopList.Event.Filter)]
    public void OnFilterShopListEvent() =>
        PushScreen<UIMyRoomShopSort>(
            UIMyRoomShopSort.AssetPath,
            new UIMyRoomShopSort.Param
            {
                Dispatcher = Dispatcher,
                ThemeList = Themes,
                ThemeFilter = Sorting.ShopThemeFilter,
                ThemeColorFilter = Sorting.ShopThemeColorFilter,
                SortCondition = (int)Sorting.ShopSortCondition,
                BuyFilter = Sorting.ShopBuyFilter,
                NewFilter = Sorting.ShopNewFilter,
            }
        );

    [EventHandler(UIMyRoomShopSort.Event.Close)]
    public void OnCloseSortEvent(UIMyRoomShopSort.Result result)
    {
        // ChangeFlag is a set of bits. The sort condition is written only when its own bit is set,
        // while the filters are written each time.
        if ((result.ChangeFlag & Sort.FlagSort) != 0)
            Sorting.ChangeShopListSort((MyRoomConstants.ShopCondition)result.SortCondition);
        Sorting.ChangeShopBuyFilter(result.BuyFilter);
        Sorting.ChangeShopNewFilter(result.NewFilter);
        Sorting.ChangeShopThemeFilter(result.ThemeFilter, result.ThemeColorFilter);
        if (result.ChangeFlag != 0)
        {
            Sorting.ShopListSort();
            // The last argument tells whether anything besides the sort condition changed: with
            // FlagSort alone the mask leaves 0 and it is false, with any further bit it is true.
            m_uiShopList?.UpdateSort(Sorting, CreateShopList(), (result.ChangeFlag & ~Sort.FlagSort) != 0);
        }
        PopScreen();
    }

    [EventHandler(UIMyRoomShopList.Event.Order)]
    public void OnOrderShopListEvent()
    {
        // The order is 0 or 1, and subtracting it from 1 swaps the two.
        Sorting.ChangeShopListOrder(1 - Sorting.ShopSortOrder);
        Sorting.ShopListSort();
        m_uiShopList?.UpdateOrder(Sorting.ShopSortOrder, CreateShopList());
    }

    [EventHandler(UIMyRoomShopList.Event.Close)]
    public void OnCloseShopListEvent() => PopList();

    [EventHandler(MyRoomScene.Event.EndLesson)]
    public void OnEndLessonEvent() => m_uiShopList?.EndLesson();

    /// <summary>A story presses the button for the player.</summary>
    [EventHandler(BgFocusButton.Event.Push)]
    public void OnFocusPushEvent(FocusButton button)
    {
        // A press that comes before the screen's push has succeeded finds null and does nothing.
        if (button == FocusButton.RoomArticle)
            m_uiShopList?.ChooseForPlayer();
        else if (button == FocusButton.RoomPut)
            m_uiShopConfirm?.OnClickPlacement();
    }
}

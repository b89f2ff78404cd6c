/*
 * Runs the storage list with its confirm and sort screens. From the confirm screen an item is
 * placed, set as decoration or sold. Furniture goes on to the placement step, while a decoration
 * is sent to the server at once and shown when the answer arrives. Setting a decoration and
 * selling both rebuild the room's store list from the response, so the local list follows the
 * server's. Sort settings are kept in the room's shared MyRoomSort.
 */
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.SimpleEvent;
using Sort = Brevant.UIMyRoomSort<Brevant.UIMyRoomStoreSort.Param>;

namespace Brevant;

/// <summary>The storage: from there into the room, or away for coins.</summary>
public class MyRoomEditStoreListState : MyRoomEditListState
{
    /// <summary>
    /// Null until the push succeeds and again after OnFinish; a sale answered after the state has
    /// ended therefore skips the rebuild of the screen.
    /// </summary>
    UIMyRoomStoreList? m_uiStoreList;

    static MyRoomSort Sorting => Room.Sort;

    protected override void OnStart()
    {
        // Has to come before the push, which hands StoreList to the screen.
        Sorting.StoreListSort();
        ParentState.SetCockpitEnable(false);
        PushScreen<UIMyRoomStoreList>(
                UIMyRoomStoreList.AssetPath,
                new UIMyRoomStoreList.Param
                {
                    Dispatcher = Dispatcher,
                    StoreList = Sorting.StoreList,
                    CategoryList = Categories,
                    ThemeFilter = Sorting.StoreThemeFilter,
                    ThemeColorFilter = Sorting.StoreThemeColorFilter,
                    SortCondition = (int)Sorting.StoreSortCondition,
                    SortOrder = Sorting.StoreSortOrder,
                }
            )
            .ObserveSuccess(screen => m_uiStoreList = screen);
    }

    protected override void OnFinish() => m_uiStoreList = null;

    /// <summary>Marks a new piece as seen, without waiting for the server's answer.</summary>
    [EventHandler(UIMyRoomStoreList.Event.Select)]
    public void OnSelectObjectStoreListEvent(UIMyRoomStoreItem cell)
    {
        var item = cell.Data;
        if (item.IsNewBadge)
        {
            cell.DisableNewBadge();
            // The cell loses its badge at once, but the item's own is removed only in the answer's
            // callback.
            Room.SendShowStorageRequest(item.UserMyRoomStorageId, _ => item.DisableNewBadge());
        }
        PushScreen<UIMyRoomStoreConfirm>(
            UIMyRoomStoreConfirm.AssetPath,
            new UIMyRoomStoreConfirm.Param
            {
                Dispatcher = Dispatcher,
                Info = item,
                ThemeList = ThemesOf(item.ThemeIDs),
            }
        );
    }

    [EventHandler(UIMyRoomStoreConfirm.Event.Disp)]
    public void OnDispStoreConfirmEvent(MyRoomObject info) => Screens.StartCaptureModel(info);

    [EventHandler(UIMyRoomStoreConfirm.Event.Cancel)]
    public void OnCancelStoreConfirmEvent()
    {
        PopScreen();
        Screens.EndCaptureModel();
    }

    [EventHandler(UIMyRoomStoreConfirm.Event.Place)]
    public void OnPlaceStoreConfirmEvent(UserMyRoomStorage item)
    {
        // The confirm screen goes first, and its callback then pops the list under it.
        PopScreen(() => PopScreen());
        Screens.EndCaptureModel();
        // Furniture still needs a place, so it goes on to placement, marked as coming from
        // Storage. A decoration needs none and changes only once the server has agreed.
        if (item.IsObject)
            PlaceObject(item.MyRoomItemId, MyRoomConstants.ObjectSelect.Storage);
        else
            Room.SendSetDecorationRequest(item.MyRoomItemId, OnSetDecorationSuccess);
    }

    void OnSetDecorationSuccess(MyRoomSetDecorationResponse response)
    {
        // A missing storage list counts as empty, but the data set itself and its first decoration
        // are required here.
        Room.GenerateStoreList(response.UserDataSet!.UserMyRoomStorageList ?? []);
        var decoration = response.UserDataSet.UserMyRoomDecoration![0].MyRoomDecoration!;
        MyRoomFloorManager.I.ChangeDecoration(decoration);
        MyRoomFloorManager.I.ChangeDecorationEffect(decoration.Type);
        // Shows the cockpit again, which OnStart had hidden, and refreshes the object count with
        // it.
        ParentState.SetCockpitEnable(true);
        Manager.Dispatch(Transition.EditIdle, false);
    }

    [EventHandler(UIMyRoomStoreConfirm.Event.Sell)]
    public void OnSellStoreConfirmEvent(UIMyRoomStoreConfirm.Result result)
    {
        // Selling closes the confirm screen just as cancelling does, capture included. The list
        // stays open beneath, which is why the answer has to rebuild it.
        OnCancelStoreConfirmEvent();
        Room.SendSellStorageRequest(
            new()
            {
                Type = result.Info.Type,
                Id = result.Info.MyRoomItemId,
                Amount = result.Amount,
            },
            response =>
            {
                Room.GenerateStoreList(response.UserDataSet?.UserMyRoomStorageList ?? []);
                m_uiStoreList?.RebuildObjectList();
                SoundManager.I.PlaySe(SoundId.SE.MyRoomObjectSell);
            }
        );
    }

    [EventHandler(UIMyRoomStoreList.Event.Filter)]
    public void OnFilterStoreListEvent() =>
        PushScreen<UIMyRoomStoreSort>(
            UIMyRoomStoreSort.AssetPath,
            new UIMyRoomStoreSort.Param
            {
                Dispatcher = Dispatcher,
                ThemeList = Themes,
                ThemeFilter = Sorting.StoreThemeFilter,
                ThemeColorFilter = Sorting.StoreThemeColorFilter,
                SortCondition = (int)Sorting.StoreSortCondition,
            }
        );

    [EventHandler(UIMyRoomStoreSort.Event.Close)]
    public void OnCloseSortEvent(UIMyRoomStoreSort.Result result)
    {
        // Only a set sort bit changes the condition, while the theme filters are written each
        // time. Sorting and redrawing are left out when no bit is set, but the sort screen is
        // popped either way.
        if ((result.ChangeFlag & Sort.FlagSort) != 0)
            Sorting.ChangeStoreListSort((MyRoomConstants.StoreCondition)result.SortCondition);
        Sorting.ChangeStoreThemeFilter(result.ThemeFilter, result.ThemeColorFilter);
        if (result.ChangeFlag != 0)
        {
            Sorting.StoreListSort();
            // Masking out FlagSort leaves the filter changes, so the last argument is false when
            // only the condition changed.
            m_uiStoreList?.UpdateSort(Sorting, (result.ChangeFlag & ~Sort.FlagSort) != 0);
        }
        PopScreen();
    }

    [EventHandler(UIMyRoomStoreList.Event.Order)]
    public void OnOrderStoreListEvent()
    {
        // Swaps 0 and 1; the list must then be sorted again before the screen shows it.
        Sorting.ChangeStoreListOrder(1 - Sorting.StoreSortOrder);
        Sorting.StoreListSort();
        m_uiStoreList?.UpdateOrder(Sorting.StoreSortOrder);
    }

    [EventHandler(UIMyRoomStoreList.Event.Close)]
    public void OnCloseStoreListEvent() => PopList();
}

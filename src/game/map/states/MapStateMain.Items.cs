/*
 * Runs the bag from opening to the effect of a used item. OnClickItem pushes the list screen and a
 * UIPopUp sub-state; choosing an item opens a confirmation, which leads through UseItem to
 * OnItemUsed and, once the screens are gone, to OnUseItemCompleteEvent. The screens on m_Stacker
 * and the sub-states on m_SubStateStacker are separate stacks, and both have to be unwound:
 * LeaveItemList handles the sub-state, while Pop or PopTo removes the screens.
 */
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

/// <summary>The bag, and what happens when an item out of it is used.</summary>
public partial class MapStateMain
{
    /// <summary>
    /// Set by the callback of the push, so it is null until the screen exists, and again from the
    /// moment the bag starts to close.
    /// </summary>
    [NonSerialized]
    UIMapItemList? m_ItemListUI;

    [EventHandler(UIMapMain.Event.OnClickItem)]
    void OnClickItem(ItemParam param)
    {
        // Must come before PushPopUp, after which the top would be UIPopUp and the pause menu
        // below could no longer be seen.
        m_Dispatcher.Dispatch(Event.OpenItemList, BackSubTransition == SubTransition.Pause);
        var list = UIMapItemList.Param.Create(UIMapItemList.Type.ItemList, m_Dispatcher, CloseItemList);
        list.CanFishing = param.CanFishing;
        list.ShowEffectTypes = param.ShowEffectTypes;
        list.DestinationMiniMapIconType = param.DestinationMiniMapIconType;
        list.DestinationQuestId = param.DestinationQuestId;
        // A function, so that the list gets the present stamina on each call, even after a
        // recovery. Without stamina data it answers false.
        list.IsStaminaMax = () => UserManager.I.UserDataSet?.Stamina is { } stamina && stamina.Amount >= stamina.Limit;
        m_Stacker.Push<UIMapItemList>(UIMapItemList.AssetPath, list, screen => m_ItemListUI = screen);
        PushPopUp();
    }

    void CloseItemList()
    {
        // The bag closes only once the server has answered, and a notification closes it just as
        // success does.
        MapNetworkItemDisableAllNewBadgeForConsumable.Request(
            new() { OnSuccess = _ => Close(), OnNotification = Close }
        );

        void Close()
        {
            m_ItemListUI = null;
            // Kept for the callback, which runs after the pop. Handlers get false if the pause
            // menu is still below and true if the walk is free.
            var isPause = LeaveItemList();
            m_Stacker.Pop(() => m_Dispatcher.Dispatch(Event.OnEndCloseConsumeUI, !isPause));
        }
    }

    /// <summary>Closes the bag. Returns true if the pause menu lies below it.</summary>
    bool LeaveItemList()
    {
        // The pop has to come first, as only then does BackSubTransition show what lay below the
        // bag. Pause, UIPopUp gives true; UIPopUp alone gives Default and so false.
        BackSubState();
        var isPause = BackSubTransition == SubTransition.Pause;
        m_Dispatcher.Dispatch(Event.CloseItemList, isPause);
        return isPause;
    }

    [EventHandler(UIMapConsumeTrash.Event.RemoveItem)]
    void OnTrashConsumableItem(UserConsumableItem item)
    {
        UserManager.I.RemoveUserConsumableItem(item);
        // The screen may be missing, and a missing item list is shown as an empty one.
        m_ItemListUI?.ResetConsumableList(UserManager.I.UserConsumeItemList ?? []);
    }

    [EventHandler(UIMapItemList.Event.ConsumeItem)]
    void OnConsumeItem(ItemDetailParam param)
    {
        var item = param.UserConsumableItem;
        // Searches the whole stack, because the bag's UIPopUp, and perhaps Pause, lie above Tent.
        // An item whose kind isn't found in the tables is refused as well.
        if (m_SubStateStacker.Contains(SubTransition.Tent) && EffectOf(item) != ItemEffectType.StaminaRecovery)
        {
            UIManager.I.OpenOkDialog("", MessageId.MapData.StaminaItemTent);
            return;
        }
        // The confirmation opens only on success. UserConsumableItemId names the player's own
        // entry, while ConsumableItemId names the kind, by which the amount is counted.
        MapNetworkItemDisableBadge.Request(
            new()
            {
                UserConsumableItemId = item.UserConsumableItemId,
                OnSuccess = _ =>
                    m_Stacker.Push<UIMapConsumeConfirm>(
                        UIMapConsumeConfirm.AssetPath,
                        new UIMapConsumeConfirm.Param
                        {
                            UIStacker = m_Stacker,
                            Dispatcher = m_Dispatcher,
                            Item = item,
                            Amount = UserManager.I.GetConsumableItemAmount(item.ConsumableItemId),
                            CanFishing = param.CanFishing,
                            DestinationMiniMapIconType = param.DestinationMiniMapIconType,
                            DestinationQuestId = param.DestinationQuestId,
                            IsStaminaMax = param.IsStaminaMax,
                            SendLocationData = SendLocationData!,
                        }
                    ),
            }
        );
    }

    [EventHandler(UIMapItemList.Event.ImportamtItem)]
    void OpenImportantConfirm(UIMapImportantItem.Param item) =>
        MapNetworkItemDisableBadge.Request(
            new()
            {
                ItemId = item.Item.Id,
                OnSuccess = _ =>
                    m_Stacker.Push<UIMapImportantConfirm>(
                        UIMapImportantConfirm.AssetPath,
                        new UIMapImportantConfirm.Param
                        {
                            Dispatcher = m_Dispatcher,
                            UIStacker = m_Stacker,
                            ItemParam = item,
                        }
                    ),
            }
        );

    /// <summary>
    /// Opens at once, with no badge request before it.
    /// </summary>
    [EventHandler(UIMapItemList.Event.OrnamentItem)]
    void OpenOrnamentConfirm(UIMapOrnamentItem.Param item) =>
        m_Stacker.Push<UIMapOrnamentConfirm>(
            UIMapOrnamentConfirm.AssetPath,
            new UIMapOrnamentConfirm.Param
            {
                Dispatcher = m_Dispatcher,
                UIStacker = m_Stacker,
                ItemParam = item,
            }
        );

    [EventHandler(UIMapConsumeConfirm.Event.Consume)]
    void OnConsumeConfirmConsume(UIMapConsumeConfirm.ConsumableItemParam param)
    {
        // Only a teleport asks again, naming the town; unless the player says yes, nothing is
        // used.
        if (EffectOf(param.Item) == ItemEffectType.Teleport)
            UIManager.I.OpenYesNoDialog(
                "",
                MessageDataManager.I.GetMessage(MessageId.MapData.Warp_Nearest_Town_Confirm, TownOf(param.Item)),
                () => UseItem(param)
            );
        else
            UseItem(param);
    }

    /// <summary>The town to which a ticket leads. The server chooses it in the same way.</summary>
    static string TownOf(UserConsumableItem ticket)
    {
        var user = UserManager.I.UserDataSet!;
        var goal = user.UserLocation!.LatLng;
        // For a ticket to the goal, a destination the player chose comes first, then the story's,
        // then his own place. A saved destination that belongs to an episode is passed over, and a
        // story latitude of 0 counts as none.
        if (MasterDataManager.I.FindConsumableItem(ticket.ConsumableItemId)?.Value == ConsumableItem.TicketToGoal)
            goal =
                SaveData.I.Map.Destination is { IsEpisode: false } chosen ? chosen.LatLng
                : user.UserMainEpisode is { DestinationLatitude: not 0 } story ? story.Destination
                : goal;
        // Squared distances order the towns as real ones do: 4 is less than 9 just as 2 is less
        // than 3. The list needs at least one town.
        return MasterDataManager.I.Cities!.MinBy(city => MapMathUtil.CalculateDistanceSqr(goal, city.LatLng))!.Name;
    }

    /// <summary>Uses an item. A rod wears only when it is cast, so the server needn't hear of it yet.</summary>
    void UseItem(UIMapConsumeConfirm.ConsumableItemParam param)
    {
        // The null response marks a use without the server. Otherwise OnItemUsed waits for
        // success, and until then the bag stays open.
        if (EffectOf(param.Item) == ItemEffectType.Fishing)
            OnItemUsed(param.Item, null);
        else
            m_Dispatcher.Dispatch(
                MapPlayerManager.ReceiveEvent.RequestUseItem,
                new ItemUseConsumableParam
                {
                    UserConsumableItemId = param.Item.UserConsumableItemId,
                    DestinationMiniMapIconType = param.DestinationMiniMapIconType,
                    DestinationQuestId = param.DestinationQuestId,
                    OnSuccess = response => OnItemUsed(param.Item, response),
                }
            );
    }

    /// <summary>Closes bag and menu; then the item works.</summary>
    void OnItemUsed(UserConsumableItem item, ItemUseConsumableResponse? response)
    {
        m_ItemListUI = null;
        LeaveItemList();
        m_Dispatcher.Dispatch(UIMapPauseMenu.ReceiveEvent.OnClose);
        // The effect starts in the callback, when the main screen is reached, so it doesn't play
        // under the bag. The result of LeaveItemList isn't needed, since the pause menu goes too
        // and the final event always carries true.
        m_Stacker.PopTo<UIMapMain>(
            () =>
            {
                OnUseItemCompleteEvent(item, response);
                m_Dispatcher.Dispatch(Event.OnEndCloseConsumeUI, true);
            },
            new UIStacker.PopToParam(isParallel: true, isTargetHide: EffectOf(item) == ItemEffectType.Fishing)
        );
    }

    void OnUseItemCompleteEvent(UserConsumableItem item, ItemUseConsumableResponse? response)
    {
        switch (EffectOf(item))
        {
            case ItemEffectType.StaminaRecovery:
                m_Dispatcher.Dispatch(ItemEvent.UseStaminaRecoverItem, item);
                break;
            // Without a location in the response no case matches and nothing happens. The jump is
            // nested in two actions: the handler of UseTeleportItem must call the first to start
            // the jet pack, and that of PlayJetPack the second to call JumpTo.
            case ItemEffectType.Teleport when response?.UserDataSet?.UserLocation is { } place:
                m_Dispatcher.Dispatch(
                    ItemEvent.UseTeleportItem,
                    (Action)(() => m_Dispatcher.Dispatch(Event.PlayJetPack, (Action)(() => JumpTo(place))))
                );
                break;
            case ItemEffectType.Fishing:
                m_Dispatcher.Dispatch(MapFishingManager.ReceiveEvent.Start, item);
                break;
            case ItemEffectType.EnemyBoost:
            case ItemEffectType.Search:
                m_Dispatcher.Dispatch(Event.UseBoostItem, item);
                break;
        }
    }

    /// <summary>
    /// OnStart creates the controller only when it goes straight to the walk. After a drop, a
    /// story, a reopened screen or the tent it can still be null, so it is made here on demand.
    /// </summary>
    void JumpTo(UserLocation place) =>
        (m_MapJumpController ??= new MapJumpController(Owner, m_Dispatcher)).Execute(
            place.LatLng,
            null,
            () => m_Dispatcher.Dispatch(ItemEvent.TeleportEnd, place),
            MapTransition.PellJump,
            MapJumpController.FadeInType.MapJump,
            null,
            null
        );
}

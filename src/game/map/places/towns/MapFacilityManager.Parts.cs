/*
 * Takes a bought part from the question whether to wear it at once to the end of the purchase.
 * `OpenPurchaseDialog` asks, `Wear` puts the part on, and `OpenUIItemOverflow` comes in between
 * when a new backpack holds too little. The callbacks here lead to `EndBuy`, with null when
 * nothing is put on.
 */
using Brevant;
using Brevant.Net;

// After buying a part for the robot, the player can put it on at once.
public partial class MapFacilityManager
{
    void OpenPurchaseDialog(Equipment part) =>
        UIManager.I.OpenYesNoRoidDialog(
            "",
            MessageDataManager.I.GetMessage(MessageId.MapData.EquipmentEquipImmediatelyConfirmMessage),
            () =>
            {
                if (UIMapItemList.IsTooSmall(part))
                    OpenUIItemOverflow(part);
                else
                    Wear(part);
            },
            () => EndBuy(null)
        );

    void Wear(Equipment part) =>
        Wardrobe.Wear(Dispatcher, part, isQuestReward: false, EndBuy, onRefused: () => EndBuy(null));

    /// <summary>Lets the player throw items away, since the new backpack is too small for all of them.</summary>
    void OpenUIItemOverflow(Equipment backpack)
    {
        // The next step travels with the event instead of running right after `PopTo`, so it
        // starts only when the shop is seen again.
        void Close(Action onClosed)
        {
            m_Map.UIManager.PopTo<UICaptureImage3DScene>();
            Dispatcher.Dispatch(Event.CloseUIItemOverflow, onClosed);
        }

        var param = UIMapItemList.Param.Create(UIMapItemList.Type.ItemOverflow, Dispatcher, () =>
            Close(() => EndBuy(null))
        );
        param.BackCapacity = UIMapItemList.CapacityWith(backpack);
        param.OnTrash = (ids, _) =>
        {
            // Worked out before the request goes out, because the request removes these items.
            var isRecovery = MapTreasureBoxManager.IsAnyRecovery(ids, []);
            var request = new ItemNetworkRemoveConsumableParam
            {
                UserConsumableItemIds = ids,
                UseRecoveryItem = true,
                OnSuccess = response =>
                {
                    if (isRecovery && response.UserDataSet?.Stamina is { } stamina)
                        Dispatcher.Dispatch(Event.TrashRecoverItem, stamina.Amount);
                    // The backpack goes on only after the removal has succeeded, and `IsTooSmall`
                    // isn't asked again.
                    Close(() => Wear(backpack));
                },
                OnNotification = () => Close(() => EndBuy(null)),
            };
            request.Tell(m_Map.PlayerManager.SendLocationData, Dispatcher);
            ItemNetworkRemoveConsumable.Request(request);
            Dispatcher.Dispatch(MapPlayerStaminaManager.ReceiveEvent.Clear);
        };
        Dispatcher.Dispatch(Event.OpenUIItemOverflow);
        m_Map.UIManager.Push<UIMapItemList>(UIMapItemList.AssetPath, param);
    }
}

using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

// Parts of the robot: the player sees them on his own before he buys, and may put them on at once.
public partial class MapFacilityManager
{
    void OnClickShopGarageItem(UIMapFacilityShopItem article) =>
        m_Map.UIManager.Push<UIMapFacilityShopGarageItemConfirm>(
            UIMapFacilityShopGarageItemConfirm.AssetPath,
            Confirming(
                article,
                new UIMapFacilityShopGarageItemConfirm.Param
                {
                    Parts =
                    [
                        .. article
                            .Object.Parent!.GetAllInChildren<UIMapFacilityShopItem>()
                            .Where(other => other.Offer is { IsEquipment: true, IsRankLocked: false }),
                    ],
                }
            )
        );

    void OpenPurchaseDialog(Equipment part) =>
        UIManager.I.OpenYesNoRoidDialog(
            "",
            MessageDataManager.I.GetMessage(MessageId.MapData.EquipmentEquipImmediatelyConfirmMessage),
            () =>
            {
                if (
                    part.EquipmentType == EquipmentType.Backpack
                    && UserManager.I.CalcConsumeItemAmount(ConsumableItemType.Map) > UIMapItemList.CapacityWith(part)
                )
                    OpenUIItemOverflow(part);
                else
                    Wear(part);
            },
            () => EndBuy(null)
        );

    void Wear(Equipment part) =>
        Wardrobe.Wear(Dispatcher, part, isQuestReward: false, EndBuy, onRefused: () => EndBuy(null));

    /// The new backpack is too small for all that the robot carries: something has to go first.
    void OpenUIItemOverflow(Equipment backpack)
    {
        void Close(Action onClosed) => m_Map.UIManager.PopTo<UIMapFacilityShopGarageItemConfirm>(onClosed);

        var param = UIMapItemList.Param.Create(UIMapItemList.Type.ItemOverflow, Dispatcher, () =>
            Close(() => EndBuy(null))
        );
        param.BackCapacity = UIMapItemList.CapacityWith(backpack);
        param.OnTrash = (ids, _) =>
        {
            var isRecovery = MapTreasureBoxManager.IsAnyRecovery(ids, []);
            var request = new ItemNetworkRemoveConsumableParam
            {
                UserConsumableItemIds = ids,
                UseRecoveryItem = true,
                OnSuccess = response =>
                {
                    if (isRecovery && response.UserDataSet?.Stamina is { } stamina)
                        Dispatcher.Dispatch(Event.TrashRecoverItem, stamina.Amount);
                    Close(() => Wear(backpack));
                },
                OnNotification = () => Close(() => EndBuy(null)),
            };
            request.Tell(m_Map.PlayerManager.SendLocationData, Dispatcher);
            ItemNetworkRemoveConsumable.Request(request);
        };
        m_Map.UIManager.Push<UIMapItemList>(UIMapItemList.AssetPath, param);
    }
}

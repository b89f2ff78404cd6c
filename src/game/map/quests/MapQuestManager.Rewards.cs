/*
 * Opens the screens for rewards chosen in the quest detail or in the quest result. An equipment
 * reward is looked up in the master data and shown before a background of its own, where the
 * player puts it on or cancels; both ways end in the local Close, which undoes the setup and
 * passes on the caller's OnClose. A room catalog goes straight to its dialog.
 */
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

// Rewards with a screen of their own, some of which the robot can put on at once.
public partial class MapQuestManager
{
    const string PartBackPath = "MyRoom/Effect/MyRoom_BG_01",
        PartBackName = "MyRoom_BG_01";
    const float PartBackDistance = 100;

    [EventHandler(UIMapQuestDetail.Event.ShowRewardPartsConfirm)]
    void ShowRewardPartsConfirmForDetail(ShowRewardDialogParam param) => ShowRewardPartsConfirm(param, false);

    [EventHandler(UIMapQuestResult.Event.ShowRewardPartsConfirm)]
    void ShowRewardPartsConfirmForResult(ShowRewardDialogParam param) => ShowRewardPartsConfirm(param, true);

    /// <summary>
    /// With isBlur, QuestCamera is sent with true here and with false in Close, so the two must
    /// stay paired. The quest detail leaves that camera alone.
    /// </summary>
    void ShowRewardPartsConfirm(ShowRewardDialogParam param, bool isBlur)
    {
        var type = Equipment.ConvertCommonItemTypeToEquipmentType(param.RewardItem.Type);
        if (MasterDataManager.I.FindEquipment(type, param.RewardItem.Id) is not { } part)
        {
            // Without a matching part no screen opens. The caller is still told, so that it can go
            // on, and nothing has to be undone since no event has been sent yet.
            param.OnClose?.Invoke();
            return;
        }
        if (isBlur)
            m_Dispatcher!.Dispatch(Event.QuestCamera, true);
        m_Dispatcher!.Dispatch(Event.ShowRewardPartsConfirm);

        // Putting the part on takes a moment, in which the player may press a button a second time.
        var isClosed = false;
        void Close()
        {
            if (isClosed)
                return;
            // Set before anything else happens, so a second call can't pop another screen from the
            // stack or pass on OnClose twice.
            isClosed = true;
            m_Dispatcher.Dispatch(Event.CloseRewardPartsConfirm);
            m_Map.UIManager.ClearBackGround();
            if (isBlur)
                m_Dispatcher.Dispatch(Event.QuestCamera, false);
            m_Map.UIManager.Pop(param.OnClose);
        }

        m_Map.UIManager.CreateBackGround(PartBackPath, PartBackName, PartBackDistance, null);
        m_Map.UIManager.Push<UIMapRewardPartsConfirm>(
            UIMapRewardPartsConfirm.AssetPath,
            new UIMapRewardPartsConfirmParam
            {
                Equipment = part,
                IsNotClear = param.IsNotClear,
                OnClickOk = () => Wear(part, Close),
                OnClickCancel = Close,
            }
        );
    }

    [EventHandler(UIMapQuestDetail.Event.GetMyRoomCatalog)]
    [EventHandler(UIMapQuestResult.Event.GetMyRoomCatalog)]
    void ShowMyRoomCatalog(ShowRewardDialogParam param) =>
        m_Map.UIManager.Push<UIMapGetMyRoomCatalogDialog>(
            UIMapGetMyRoomCatalogDialog.AssetPath,
            new UIMapGetMyRoomCatalogDialogParam
            {
                CatalogId = param.RewardItem.Id,
                IsNotClear = param.IsNotClear,
                IsNewCatalog = param.IsNew,
                UIStacker = m_Map.UIManager,
                OnClose = param.OnClose,
            }
        );

    /// <summary>
    /// Each path has to hand onComplete on, because it is the Close of the confirm screen, and
    /// without it the screen and its background would stay.
    /// </summary>
    void Wear(Equipment part, Action onComplete)
    {
        // A part that is too small isn't put on. The player gets a dialog instead, and onComplete
        // is handed to that. Otherwise Wardrobe gets onComplete directly and also within the
        // RewardPartsSet parameter; should both run, the flag in Close makes the second one
        // harmless.
        if (UIMapItemList.IsTooSmall(part))
            UIManager.I.OpenOkDialog(
                MessageDataManager.I.GetMessage(MessageId.CommonData.CofirmTitle),
                MessageId.MapData.CustomBackpackCapacityOverDescription,
                onComplete
            );
        else
            Wardrobe.Wear(
                m_Dispatcher!,
                part,
                isQuestReward: true,
                change =>
                    m_Dispatcher!.Dispatch(
                        Event.RewardPartsSet,
                        new PartsChangeParam { Data = change, OnComplete = onComplete }
                    ),
                onComplete
            );
    }
}

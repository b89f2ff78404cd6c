/*
 * Asks whether to throw away one held item, and has the server remove it when the player agrees.
 * OnOpen fills in the texts and wires the buttons; the cancel button and the back key just pop the
 * dialog. The bag isn't changed here: after a successful answer the dialog pops itself, dispatches
 * RemoveItem and calls OnRemove, in that order, and the listeners update what they show.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

/// <summary>Throws something out of the bag, for good.</summary>
public class UIMapConsumeTrash : AppStackableUI<UIMapConsumeTrash.Param>
{
    public const string AssetPath = "UI/UIMapConsumeTrash";

    public enum Event
    {
        /// <summary>With the `UserConsumableItem`.</summary>
        RemoveItem = 0,
    }

    public class Param : UIStacker.DefaultParam
    {
        public Param() => canHideAnimation = false;

        public IMapUIStacker UIStacker;
        public IDispatcher Dispatcher;
        public UserConsumableItem Item;
        /// <summary>
        /// Called last, after the dialog was popped and the event dispatched.
        /// </summary>
        public Action OnRemove;
        public SendLocationData SendLocationData;
    }

    Text m_NameText;
    Text m_ConfirmText;
    ImageBundleHelper m_IconHelper;
    Button m_ConsumeButton;
    Button m_CancelButton;

    protected override IEnumerator OnOpen(Param? param)
    {
        var id = m_Param.Item.ConsumableItemId;
        // An id that the master data doesn't know gives an empty name instead of an exception.
        m_NameText.Value = MasterDataManager.I.FindConsumableItem(id)?.Name ?? "";
        m_ConfirmText.Value = MessageDataManager.I.GetMessage(MessageId.MapData.ItemRemoveConfirm);
        m_IconHelper.Load($"ConsumableItemIcon/{id}", "IconSmall");
        m_ConsumeButton.Clicked += OnClickConsumeButton;
        m_CancelButton.Clicked += () => m_Param.UIStacker.Pop();
        yield break;
    }

    void OnClickConsumeButton()
    {
        // The id is that of this one held item, not of its kind, so others of the same kind stay
        // in the bag.
        var request = new ItemNetworkRemoveConsumableParam
        {
            UserConsumableItemIds = [m_Param.Item.UserConsumableItemId],
            OnSuccess = _ =>
            {
                m_Param.UIStacker.Pop();
                m_Param.Dispatcher.Dispatch(Event.RemoveItem, m_Param.Item);
                m_Param.OnRemove();
            },
        };
        request.Tell(m_Param.SendLocationData, m_Param.Dispatcher);
        ItemNetworkRemoveConsumable.Request(request);
        // Stands outside OnSuccess, so it is dispatched whatever the server answers.
        m_Param.Dispatcher.Dispatch(MapPlayerStaminaManager.ReceiveEvent.Clear);
    }

    protected override void OnBackKey() => m_Param.UIStacker.Pop();
}

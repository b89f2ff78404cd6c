/*
 * Presents one item of the bag with its amount and says whether it can be used now. OnOpen fills
 * the screen from `m_Param` and connects the buttons. Using the item only dispatches `Consume`
 * with the item and its destination; the work is left to the receiver. Throwing it away opens a
 * further screen on the same stack, and cancel or the back key pops the stack.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

/// <summary>Shows an item from the bag, which the player can use or throw away.</summary>
public class UIMapConsumeConfirm : AppStackableUI<UIMapConsumeConfirm.Param>
{
    public const string AssetPath = "UI/UIMapConsumeConfirm";

    public enum Event
    {
        /// <summary>With a `ConsumableItemParam`.</summary>
        Consume = 0,
        Trash = 1,
    }

    public class Param : UIStacker.DefaultParam
    {
        public Param() => canHideAnimation = false;

        public IMapUIStacker UIStacker;
        public IDispatcher Dispatcher;
        public UserConsumableItem Item;

        /// <summary>How many of its kind the player has.</summary>
        public int Amount;

        /// <summary>True while water and fish are near.</summary>
        public bool CanFishing;
        /// <summary>
        /// This and the quest id aren't read for display; they are handed on with `Consume`.
        /// </summary>
        public MiniMapIconType DestinationMiniMapIconType;
        public int? DestinationQuestId;
        public bool IsStaminaMax;
        public SendLocationData SendLocationData;
    }

    public class ConsumableItemParam
    {
        public UserConsumableItem Item;
        public MiniMapIconType DestinationMiniMapIconType;
        public int? DestinationQuestId;
    }

    Text m_NameText;
    Text m_DescriptionText;
    Text m_AmountText;
    ImageBundleHelper m_IconHelper;
    Button m_CancelButton;
    Button m_ConsumeButton;
    Button m_TrashButton;

    /// <summary>Says why the item can't be used now.</summary>
    Text m_ConsumeButtonDisableRoot;
    UIMapItemDurability m_Durability;

    protected override IEnumerator OnOpen(Param? param)
    {
        // Connects OnFocusPushEvent to the dispatcher that also carries `Consume`.
        m_Param.Dispatcher.Bind(this);
        var item = m_Param.Item;
        // The item's id must be in the master data, since the name, description and effect are
        // read from it without a check.
        var master = MasterDataManager.I.FindConsumableItem(item.ConsumableItemId)!;
        var effect = (ItemEffectType)master.ItemEffectType;
        m_NameText.Value = master.Name;
        m_DescriptionText.Value = master.Description;
        m_AmountText.Value = m_Param.Amount.ToString();
        m_IconHelper.Load($"ConsumableItemIcon/{item.ConsumableItemId}", "IconSmall");
        m_ConsumeButton.Clicked += OnClickConsumeButton;
        m_TrashButton.Clicked += OnClickTrashButton;
        m_CancelButton.Clicked += OnClickCancelButton;
        m_ConsumeButton.Interactable = CheckUsableItem(effect);
        // The reason shows exactly when the button is off.
        m_ConsumeButtonDisableRoot.Object.ActiveSelf = !m_ConsumeButton.Interactable;
        // The text is set even while hidden. Every effect but fishing gets the second message, but
        // only stamina recovery can show it, as the remaining effects are always usable.
        m_ConsumeButtonDisableRoot.Value = MessageDataManager.I.GetMessage(
            effect == ItemEffectType.Fishing
                ? MessageId.MapData.FishingNotHere
                : MessageId.MapData.QuickChargeAlreadyMax
        );
        // Durability shows just for fishing items whose `CanUsed` is true; for others the display
        // is hidden and not set up.
        var hasUses = effect == ItemEffectType.Fishing && item.CanUsed;
        m_Durability.Object.ActiveSelf = hasUses;
        if (hasUses)
            m_Durability.Setup(item);
        // Ends the routine at once: opening waits for nothing, not even the icon.
        yield break;
    }

    /// <summary>
    /// Stamina items need room for a charge and fishing items a place to fish; any other effect
    /// passes.
    /// </summary>
    bool CheckUsableItem(ItemEffectType effect) =>
        effect switch
        {
            ItemEffectType.StaminaRecovery => !m_Param.IsStaminaMax,
            ItemEffectType.Fishing => m_Param.CanFishing,
            _ => true,
        };

    /// <summary>Uses the item. The receiver closes this screen afterwards.</summary>
    void OnClickConsumeButton() =>
        m_Param.Dispatcher.Dispatch(
            Event.Consume,
            new ConsumableItemParam
            {
                Item = m_Param.Item,
                DestinationMiniMapIconType = m_Param.DestinationMiniMapIconType,
                DestinationQuestId = m_Param.DestinationQuestId,
            }
        );

    /// <summary>
    /// The focus button takes the same path as a click on the consume button, but only for
    /// `UseItem`; other buttons are ignored.
    /// </summary>
    [EventHandler(BgFocusButton.Event.Push)]
    void OnFocusPushEvent(FocusButton button)
    {
        if (button == FocusButton.UseItem)
            OnClickConsumeButton();
    }

    /// <summary>
    /// This screen stays on the stack beneath the new one. `OnRemove` gets the cancel handler, so
    /// calling it pops the stack once.
    /// </summary>
    void OnClickTrashButton() =>
        m_Param.UIStacker.Push<UIMapConsumeTrash>(
            UIMapConsumeTrash.AssetPath,
            new UIMapConsumeTrash.Param
            {
                UIStacker = m_Param.UIStacker,
                Dispatcher = m_Param.Dispatcher,
                Item = m_Param.Item,
                OnRemove = OnClickCancelButton,
                SendLocationData = m_Param.SendLocationData,
            }
        );

    /// <summary>
    /// Pop names no screen, so it acts on the stack as it is at that moment.
    /// </summary>
    void OnClickCancelButton() => m_Param.UIStacker.Pop();

    protected override void OnBackKey() => OnClickCancelButton();
}

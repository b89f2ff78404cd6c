using System.Collections;
using Brevant.Net;
using Quorix;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

/// Charges the robot on its way: with something out of the bag, or for gold.
public class UIMapQuickCharge : AppStackableUI<UIMapQuickCharge.Param>
{
    public const string AssetPath = "UI/UIMapQuickCharge";

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher;
        public Action OnClickJemItem,
            OnClose;
    }

    Button m_ItemButton;
    Text m_ItemText;
    Text m_ItemAmount;
    Button m_GemButton;
    Text m_RequireGemText;
    Button m_CloseButton;

    [NonSerialized]
    Param m_Param;

    public override UITransitionBase? GetTransition() => Object.Get<UITransitionBase>();

    protected override IEnumerator OnOpen(Param? param)
    {
        m_Param = param!;
        m_ItemButton.Clicked += () => StaminaItem.Use(m_Param.Dispatcher, Refresh);
        m_GemButton.Clicked += () => m_Param.OnClickJemItem();
        m_CloseButton.Clicked += () => m_Param.OnClose();
        Refresh();
        yield break;
    }

    void Refresh()
    {
        if (!this.Exists())
            return;
        var amount = UserManager.I.GetConsumableItemAmount(ItemEffectType.StaminaRecovery);
        m_ItemButton.Interactable = amount > 0;
        m_ItemAmount.Value = $"×{amount}";
        if (amount > 0)
            m_ItemText.Value = StaminaItem.NextName;
        m_RequireGemText.Value = MapUIQuickChargeController.GetQuickChargeRequiredGold().ToString();
    }

    public override void OnEscape(Action? onComplete)
    {
        m_Param.OnClose();
        onComplete?.Invoke();
    }
}

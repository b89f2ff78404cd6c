using System.Collections;
using Brevant;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

/// <summary>The screen on which the player charges the robot during the walk, with items or for gold.</summary>
public class UIMapQuickCharge : AppStackableUI<UIMapQuickCharge.Param>
{
    public const string AssetPath = "UI/UIMapQuickCharge";

    /// <summary>The place in the list of the item that the lesson uses.</summary>
    const int TutorialItem = 2;

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher;

        /// <summary>How many of an item the player has.</summary>
        public Func<int, int> GetAmount;
        public Action<int> OnClickItem;
        public Action OnClickJemItem,
            OnClose;
    }

    UIMapQuickChargeItem[] m_ChargeItems = [];
    Button m_GemButton;
    QuickChargeGold m_Gold;
    Button m_CloseButton;

    /// <summary>True once the tutorial has used its item, so that it doesn't use a second one.</summary>
    public bool UseQuickChargeTutorialItem { get; private set; }

    protected override IEnumerator OnOpen(Param? param)
    {
        foreach (var item in m_ChargeItems)
            item.Init(m_Param.GetAmount(item.ConsumableItemId), m_Param.OnClickItem);
        m_GemButton.Clicked += m_Param.OnClickJemItem;
        m_CloseButton.Clicked += m_Param.OnClose;
        yield break;
    }

    public void UpdateAmount(int consumableItemId) =>
        Array
            .Find(m_ChargeItems, item => item.ConsumableItemId == consumableItemId)
            ?.UpdateAmount(m_Param.GetAmount(consumableItemId));

    public void UpdateGoldAmount(int held, int needed) => m_Gold.Show(held, needed);

    public void PushTutorialItem()
    {
        UseQuickChargeTutorialItem = true;
        m_Param.OnClickItem(m_ChargeItems[TutorialItem].ConsumableItemId);
    }

    protected override void OnBackKey() => m_Param.OnClose();
}

/// <summary>The gold that the player has and that a full battery costs.</summary>
[Serializable]
public class QuickChargeGold
{
    Text Held;
    Text Needed;
    Color EnoughColor,
        ShortColor;

    public void Show(int held, int needed)
    {
        Held.Value = held.ToString();
        Needed.Value = needed.ToString();
        Held.Color = held < needed ? ShortColor : EnoughColor;
    }
}

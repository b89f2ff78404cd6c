/*
 * Shows the count and price of chosen blocks and reports the buttons to a dispatcher. The mode
 * decides which item is the price. The number of blocks isn't kept here: it comes in through
 * ApplyDisp, which needs the parameter and mode that OnOpen sets. The price then counts towards
 * its new value in OnFrame.
 */
using System.Collections;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>Over the floor while the player opens and closes blocks: how many he chose, and what they cost.</summary>
public class UIMyRoomUnlock : AppStackableUI<UIMyRoomUnlock.Param>
{
    public const string AssetPath = "UI/UIMyRoomUnlock";

    public enum Event
    {
        Plus = 0,
        Minus = 1,

        /// <summary>With the mode.</summary>
        Decide = 2,
        Cancel = 3,
    }

    public enum Mode
    {
        Plus = 0,
        Minus = 1,
    }

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher;

        /// <summary>What one block costs.</summary>
        public CommonItem UnlockItem;
        public CommonItem LockItem;
    }

    const float CountSeconds = 0.25f;

    Text m_priceText;
    Text m_unlockText;
    Control m_plusButton,
        m_minusButton;
    Control m_decideButton;

    [NonSerialized]
    Param m_param;
    Mode m_mode;
    int m_showAmount,
        m_startAmount,
        m_endAmount;
    /// <summary>
    /// At 1 the counting is finished, so OnFrame has nothing to do until SetAmount resets it to 0.
    /// </summary>
    float m_ratio = 1;

    public override bool GetMultiTouchBlockSetting() => false;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_param = param!;
        SetupMode(Mode.Plus);
        ApplyDisp(0);
        yield break;
    }

    void SetupMode(Mode mode)
    {
        m_mode = mode;
        // The button of the current mode is disabled, so a press can only switch to the other one.
        m_plusButton.Interactable = mode == Mode.Minus;
        m_minusButton.Interactable = mode == Mode.Plus;
    }

    /// <summary>Shows the price for so many chosen blocks.</summary>
    public void ApplyDisp(int count)
    {
        var item = m_mode == Mode.Minus ? m_param.LockItem : m_param.UnlockItem;
        var held = UserManager.I.GetItemAmount(item.Id);
        var cost = count * item.Amount;
        // A count of 0 costs nothing and would pass the first test, hence the second: there must
        // be something to decide on.
        m_decideButton.Interactable = held >= cost && cost > 0;
        m_priceText.Color = MyRoomConstants.PriceColor(held >= cost);
        m_unlockText.Value = count.ToString();
        SetAmount(cost);
    }

    public void SetAmount(int amount)
    {
        // Starts from the number on show, not from the last target, so a change in mid-count
        // doesn't jump.
        m_startAmount = m_showAmount;
        m_endAmount = amount;
        m_ratio = 0;
    }

    protected override void OnFrame()
    {
        if (m_ratio >= 1)
            return;
        // The cap makes the count end on the target. From 100 to 300, half of CountSeconds gives
        // ratio 0.5 and shows 200.
        m_ratio = Math.Min(m_ratio + Clock.Delta / CountSeconds, 1);
        m_showAmount = (int)(m_startAmount + (m_endAmount - m_startAmount) * m_ratio);
        m_priceText.Value = m_showAmount.ToString();
    }

    public void OnClickPlus() => ChangeMode(Mode.Plus, Event.Plus);

    public void OnClickMinus() => ChangeMode(Mode.Minus, Event.Minus);

    void ChangeMode(Mode mode, Event name)
    {
        // The mode changes before the event goes out, so a receiver that calls ApplyDisp at once
        // gets the price of the new mode.
        SetupMode(mode);
        m_param.Dispatcher.Dispatch(name);
    }

    public void OnClickDecide() => m_param.Dispatcher.Dispatch(Event.Decide, m_mode);

    public void OnClickCancel() => m_param.Dispatcher.Dispatch(Event.Cancel);

    protected override void OnBackKey() => OnClickCancel();
}

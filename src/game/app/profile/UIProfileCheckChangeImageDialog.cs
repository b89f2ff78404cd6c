/*
 * Asks the user to confirm a new picture, with the gold held beside the gold it costs. OnOpen
 * waits for a device sync, then takes the two actions and the two amounts from Param. The clicks
 * and the back key only run these actions, so paying and closing are left to whoever opened the
 * dialog.
 */
using System.Collections;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>What a new picture costs, and what the user has.</summary>
public class UIProfileCheckChangeImageDialog : AppStackableUI<UIProfileCheckChangeImageDialog.Param>
{
    public const string AssetPath = "UI/UIProfileCheckChangeImageDialog";
    const string AMOUNT_COLOR = "#444444";
    const string ShortAmountColor = "#ff0000";
    const string FreeAmountText = "<color=#018414>無料</color>";

    public class Param : UIStacker.DefaultParam
    {
        public required Action OnClickDeside,
            OnClickClose;
        public int RequiredGold,
            AmountGold;
    }

    Text m_AmountText;
    Text m_RequiredText;
    Action? m_OnClickDeside,
        m_OnClickClose;

    protected override IEnumerator OnOpen(Param? param)
    {
        // While this waits, both actions are still null, so a click does nothing.
        if (DeviceSyncManager.IsValid())
            yield return DeviceSyncManager.I.RequestSync();
        m_OnClickDeside = param!.OnClickDeside;
        m_OnClickClose = param.OnClickClose;
        UpdateGoldAmount(param.AmountGold, param.RequiredGold);
    }

    protected override void OnDestroyed() => m_OnClickDeside = m_OnClickClose = null;

    public void UpdateGoldAmount(int held, int required)
    {
        m_AmountText.Value = held.ToString();
        // Holding exactly the price is enough: 50 of 50 keeps the normal colour, 49 of 50 turns
        // red.
        m_AmountText.Color = (held < required ? ShortAmountColor : AMOUNT_COLOR).ToColor();
        m_RequiredText.Value = required < 1 ? FreeAmountText : required.ToString();
    }

    public void OnClickDecide() => m_OnClickDeside?.Invoke();

    public void OnClickClose() => m_OnClickClose?.Invoke();

    protected override void OnBackKey() => OnClickClose();
}

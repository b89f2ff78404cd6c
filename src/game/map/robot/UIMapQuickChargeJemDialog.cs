/*
 * Shows the gold held beside the price and hands the answer to the caller's actions; it spends
 * nothing and doesn't close itself. The caller pushes in new amounts through UpdateGoldAmount.
 */
using System.Collections;
using Brevant;
using Quorix.UGUIExtension;

/// <summary>Asks whether gold shall fill the battery.</summary>
public class UIMapQuickChargeJemDialog : AppStackableUI<UIMapQuickChargeJemDialog.Param>
{
    public const string AssetPath = "UI/UIMapQuickChargeJemDialog";

    public class Param : UIStacker.DefaultParam
    {
        public Action OnClickDeside,
            OnClickClose;
        public int RequiredGold,
            AmountGold;
    }

    QuickChargeGold m_Gold;
    Button m_DecideButton;
    Button m_CloseButton;

    protected override IEnumerator OnOpen(Param? param)
    {
        // The sync is awaited before the buttons are wired, so until it ends a press calls neither
        // action.
        if (DeviceSyncManager.IsValid())
            yield return DeviceSyncManager.I.RequestSync();
        m_DecideButton.Clicked += m_Param.OnClickDeside;
        m_CloseButton.Clicked += m_Param.OnClickClose;
        UpdateGoldAmount(m_Param.AmountGold, m_Param.RequiredGold);
    }

    public void UpdateGoldAmount(int held, int needed) => m_Gold.Show(held, needed);

    protected override void OnBackKey() => m_Param.OnClickClose();
}

/*
 * Shows two amounts of gold, the paid and the free one, both run through the same message format.
 * The caller supplies the numbers in the parameter, so the page asks the server for nothing. Back
 * button and back key share one path, which pops the page and then runs the caller's callback.
 */
using System.Collections;
using Quorix.FutureEx;
using Quorix.UGUIExtension;

namespace Brevant;

public class UIMenuGoldBalanceParam : UIStacker.DefaultParam
{
    public int GoldAmountPaid;
    public int GoldAmountFree;

    /// <summary>Called once the page has gone.</summary>
    public Action? OnCloseComplete;
}

/// <summary>How much gold was paid for, and how much was given.</summary>
public class UIMenuGoldBalance : AppStackableUI<UIMenuGoldBalanceParam>
{
    public const string AssetPath = "UI/UIMenuGoldBalance";

    Text m_GoldAmountPaid;
    Text m_GoldAmountFree;

    protected override IEnumerator OnOpen(UIMenuGoldBalanceParam? param)
    {
        m_GoldAmountPaid.Value = AmountText(m_Param.GoldAmountPaid);
        m_GoldAmountFree.Value = AmountText(m_Param.GoldAmountFree);
        yield break;
    }

    static string AmountText(int amount) =>
        MessageDataManager.I.GetMessage(MessageId.CommonData.AmountGoldFormat, amount);

    /// <summary>
    /// Waits for the pop to finish before it runs the callback, which may be null.
    /// </summary>
    public void OnClickBack() => Stacker.Pop().ObserveComplete(() => m_Param.OnCloseComplete?.Invoke());

    protected override void OnBackKey() => OnClickBack();
}

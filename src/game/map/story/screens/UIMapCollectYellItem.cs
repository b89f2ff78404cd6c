/*
 * Shows a gift's piece count, its requirement and a gauge. Setup must run first, because it stores
 * the requirement that Show uses for each count.
 */
using System.Collections;
using Brevant;
using Brevant.Net;

/// <summary>The pieces of one gift: how many there are, and how many it takes.</summary>
public class UIMapCollectYellItem : Component
{
    const string IconName = "IconSmall";
    const float Step = 0.25f,
        Large = 1.25f;

    Text m_CurrentText;
    Text m_RequireText;
    Image m_GaugeSlider;
    ImageBundleHelper m_IconHelper;
    int m_Require;

    public void Setup(GiftItem gift, int amount)
    {
        m_Require = gift.RequirePieceAmount;
        m_IconHelper.Load(AssetPathUtility.GetGiftPath(gift.Id), IconName);
        Show(amount);
    }

    void Show(int amount)
    {
        m_CurrentText.Value = $"{amount}";
        m_RequireText.Value = $"{m_Require}";
        // A requirement of 0 is divided as 1; 3 pieces of 10 fill 0.3.
        m_GaugeSlider.FillAmount = (float)amount / Math.Max(m_Require, 1);
    }

    /// <summary>
    /// The old count stays for 0.25 seconds, then the new one appears as the item grows and shrinks
    /// back, 0.75 seconds in all.
    /// </summary>
    public IEnumerator PlayAnimation(int amount)
    {
        yield return WaitFor.Seconds(Step);
        Show(amount);
        Transform.ScaleTo(new Vector3(Large), Step);
        yield return WaitFor.Seconds(Step);
        Transform.ScaleTo(Vector3.One, Step);
        yield return WaitFor.Seconds(Step);
    }
}

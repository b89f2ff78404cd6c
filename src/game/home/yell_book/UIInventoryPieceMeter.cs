using Brevant.Net;

namespace Brevant;

/// <summary>How many pieces of a gift the player holds out of treasure boxes, and how many make one.</summary>
public class UIInventoryPieceMeter : Component
{
    Image m_CountBar;

    /// <summary>The bar until it is full, and the full one.</summary>
    Sprite[] m_BarSprites = [];
    Text m_NumberText;
    int m_Require;

    public virtual void Setup(GiftItem gift, int setNum)
    {
        m_Require = gift.RequirePieceAmount;
        SetMeter(setNum);
    }

    public void SetMeter(int amount)
    {
        var share = ShareOf(amount);
        m_CountBar.FillAmount = share;
        m_CountBar.Sprite = m_BarSprites[(int)share];
        SetNum(amount);
    }

    protected float ShareOf(int amount) => Math.Min((float)amount / Math.Max(m_Require, 1), 1);

    public void SetNum(int amount) => m_NumberText.Value = $"かけら {amount}/{m_Require}";
}

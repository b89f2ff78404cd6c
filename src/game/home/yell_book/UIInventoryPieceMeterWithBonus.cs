using Brevant.Net;

namespace Brevant;

/// <summary>The same with a second bar, for what came on top.</summary>
public class UIInventoryPieceMeterWithBonus : UIInventoryPieceMeter
{
    Image m_BonusBar;

    public override void Setup(GiftItem gift, int setNum)
    {
        base.Setup(gift, setNum);
        SetBonusMeter(setNum);
    }

    public void SetBonusMeter(int amount)
    {
        m_BonusBar.FillAmount = ShareOf(amount);
        SetNum(amount);
    }
}

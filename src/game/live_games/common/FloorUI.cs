/*
 * Shows a number with one sprite per digit and hides the tens while they are zero.
 */
namespace Brevant.Live.Service;

/// <summary>The number of a floor, 0 to 99.</summary>
public class FloorUI : Component
{
    Image m_OnePlaceCount,
        m_TenPlaceCount;

    /// <summary>The digits 0 to 9.</summary>
    Sprite[] m_FloorCountSprite;

    public int CurrentCount { get; private set; }

    public void SetFloorCount(int count)
    {
        CurrentCount = count;
        // 47 takes sprites 7 and 4; 5 takes sprite 5 alone.
        m_OnePlaceCount.Sprite = m_FloorCountSprite[count % 10];
        var tens = count / 10 % 10;
        m_TenPlaceCount.Object.ActiveSelf = tens > 0;
        if (tens > 0)
            m_TenPlaceCount.Sprite = m_FloorCountSprite[tens];
    }
}

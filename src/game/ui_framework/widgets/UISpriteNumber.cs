/*
 * Splits a number into three places and gives each a picture, hiding leading zeros; the images for
 * tens and hundreds may be missing.
 */
namespace Brevant.UI;

/// <summary>Shows up to three digits; of larger numbers the last three.</summary>
public class UISpriteNumber : Component, IUINumber
{
    Image m_OnePlaceCount;
    Image? m_TenPlaceCount,
        m_HundredPlaceCount;
    Sprite[] m_NumberSprite = [];

    public void Set(int number)
    {
        // 1205 becomes 2, 0 and 5, and the zero shows because of the hundreds; 1005 shows only 5.
        var (hundreds, tens) = (number / 100 % 10, number / 10 % 10);
        Object.ActiveSelf = true;
        Show(m_OnePlaceCount, number % 10, true);
        Show(m_TenPlaceCount, tens, tens > 0 || hundreds > 0);
        Show(m_HundredPlaceCount, hundreds, hundreds > 0);
    }

    public void SetScore(string score) => Set(int.Parse(score));

    void IUINumber.SetDigital(int number) => throw new NotImplementedException("three digits never show leading zeros");

    void Show(Image? place, int digit, bool isShown)
    {
        if (!place.Exists())
            return;
        place.Object.ActiveSelf = isShown;
        // The digit is the index, so the pictures must stand in order from 0 to 9.
        if (isShown)
            place.Sprite = m_NumberSprite[digit];
    }
}

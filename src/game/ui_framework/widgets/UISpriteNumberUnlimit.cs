namespace Brevant.UI;

/// <summary>Shows a number with as many digits as it has.</summary>
public class UISpriteNumberUnlimit : Component, IUINumber
{
    /// <summary>The base of the numbers.</summary>
    int DIGIT_CARRY_DOWN_VALUE = 10;

    /// <summary>New digits join here, in front of the others.</summary>
    Box m_NumRoot;

    /// <summary>The digits' images, from the last digit to the first.</summary>
    List<Image> m_Numbers = [];
    Sprite[] m_NumberSprite = [];

    public void Set(int count) => SetDigitalCount(count, 1);

    public void SetDigital(int number) => SetDigitalCount(number, 0);

    /// <summary>`isAddDigit` makes new digits where there are too few; zeros fill it up to `minDigit` places.</summary>
    public void Set(int count, bool isAddDigit, int minDigit)
    {
        if (isAddDigit)
            SetShotageDigit(count);
        SetDigitalCount(count, Math.Max(1, minDigit));
    }

    /// <summary>Without a least number of places all of them show, with zeros in front.</summary>
    public void SetDigitalCount(int count, int minDigit)
    {
        for (var place = 0; place < m_Numbers.Count; place++)
        {
            m_Numbers[place].Object.ActiveSelf = count > 0 || place < minDigit || minDigit < 1;
            m_Numbers[place].Sprite = GetSprite(count % DIGIT_CARRY_DOWN_VALUE);
            count /= DIGIT_CARRY_DOWN_VALUE;
        }
    }

    /// <summary>Makes as many digits as the number has.</summary>
    public void SetShotageDigit(int count)
    {
        for (var places = 1; places == 1 || count > 0; places++, count /= DIGIT_CARRY_DOWN_VALUE)
            if (m_Numbers.Count < places)
                AddDigit();
    }

    public void SetZero()
    {
        foreach (var number in m_Numbers)
            number.Sprite = GetSprite(0);
    }

    Sprite? GetSprite(int digit) => digit < m_NumberSprite.Length ? m_NumberSprite[digit] : null;

    void AddDigit()
    {
        var digit = new SceneObject("AddedNum", m_NumRoot.Object) { Order = 0 };
        var image = digit.Add<Image>();
        image.KeepsAspect = true;
        m_Numbers.Add(image);
    }
}

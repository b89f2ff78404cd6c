/// <summary>How whole the gift of a BOSS is, in drawn digits: 84/100.</summary>
public class UIInventoryPieceMeterBoss : Component
{
    const int Whole = 100;

    Image m_CountBar;

    /// <summary>The bar until it is full, and the full one.</summary>
    Sprite[] m_BarSprites = [];

    /// <summary>As many as the longest text has signs, in a row that is as long as those that show.</summary>
    Image[] m_Digits = [];

    [NonSerialized]
    SpriteAtlas m_Atlas;

    public void Setup(SpriteAtlas atlas, int amount)
    {
        m_Atlas = atlas;
        SetMeter(amount);
    }

    public void SetMeter(int amount)
    {
        var share = Math.Min((float)amount / Whole, 1);
        m_CountBar.FillAmount = share;
        m_CountBar.Sprite = m_BarSprites[(int)share];
        SetNum(amount);
    }

    public void SetNum(int amount)
    {
        var text = $"{amount}/{Whole}";
        for (var i = 0; i < m_Digits.Length; i++)
        {
            m_Digits[i].Object.ActiveSelf = i < text.Length;
            if (i < text.Length)
                m_Digits[i].Sprite = m_Atlas.Find(text[i] == '/' ? "kakera_slash" : $"kakera_{text[i]}");
        }
    }
}

/// <summary>A bar in three layers: what there was, what came, and what came on top. Each counts from the left end.</summary>
public class UIMapPieceMeter : Component
{
    public enum MeterType
    {
        Prev = 0,
        Add = 1,
        Bonus = 2,
    }

    /// <summary>By their type.</summary>
    Image[] m_Meters = [];
    int m_Require;

    /// <summary>`require` is the number of pieces that fills the bar.</summary>
    public void Setup(int require, int setNum)
    {
        m_Require = require;
        foreach (var type in Enum.GetValues<MeterType>())
            SetMeter(type, setNum);
    }

    public void SetMeter(MeterType meterType, int amount) =>
        m_Meters[(int)meterType].FillAmount = Math.Min((float)amount / Math.Max(m_Require, 1), 1);
}

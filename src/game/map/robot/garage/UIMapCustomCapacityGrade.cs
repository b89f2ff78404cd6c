/// <summary>How much more a backpack holds.</summary>
public class UIMapCustomCapacityGrade : UIMapCustomGrade
{
    const string PLUS_SYMBOL = "+";

    Text m_Capacity;
    Text? m_CurrentCapacity;

    public void SetParameter(int capacity) => m_Capacity.Value = PLUS_SYMBOL + capacity;

    public void SetCurrentInfo(int capacity)
    {
        m_CurrentCapacity?.Value = PLUS_SYMBOL + capacity;
    }

    /// <summary>A number with its sign, since some backpacks hold less.</summary>
    public static string Describe(int capacity) => capacity < 0 ? capacity.ToString() : PLUS_SYMBOL + capacity;
}

namespace Brevant;

/// <summary>A colour of the robot's paint box, by its number there.</summary>
public enum ColorType
{
    None = 0,
    Color1 = 1,
    Color2,
    Color3,
    Color4,
    Color5,
    Color6,
    Color7,
    Color8,
    Color9,
    Color10,
    Color11,
    Color12,
    Color13,
    Color14,
    Color15,
    Color16,
    Color17,
    Color18,
    Color19,
    Color20,
    Color21,
    Color22,
    Color23,
    Color24,
    Color25,
    Color26,
    Color27,
    Color28,
    Color29,
    Color30,
    Color31,
    Color32,
    Color33,
    Color34,
    Color35,
    Color36,
    Color37,
    Color38,
    Color39,
    Color40,
    Color41,
    Color42,
    Color43,
    Color44,
    Color45,
    Color46,
    Color47,
    Color48,
    Color49,
    Color50,
    Color51,
    Color52,
    Color53,
    Color54,
    Color55,
    Color56,
    Color57,
    Color58,
    Color59,
}

[Serializable]
public class CustomColor
{
    public ColorType ColorType;
    public Color Color;
}

/// <summary>The paint box itself.</summary>
public class CustomColorData : DataAsset
{
    public const string AssetPath = "Map/Player/ScriptableObject/SelectableColorData";

    /// <summary>What can't be chosen, or isn't known yet.</summary>
    internal static readonly Color Gray = new(0x55 / 255f, 0x55 / 255f, 0x55 / 255f);

    List<CustomColor> m_ColorList = [];
    string m_ColorsOrder = "";

    public List<CustomColor> ColorList => m_ColorList;

    /// <summary>Numbers with commas between them, as lists show them.</summary>
    public string ColorsOrder => m_ColorsOrder;

    /// <summary>False if the palette lacks the colour, which is transparent then. With `isGray` it is much darker.</summary>
    public bool TryGetValue(ColorType type, out Color color, bool isGray)
    {
        var found = m_ColorList.Find(entry => entry.ColorType == type);
        color =
            found is null ? Color.Clear
            : isGray ? found.Color * Gray
            : found.Color;
        return found is not null;
    }
}

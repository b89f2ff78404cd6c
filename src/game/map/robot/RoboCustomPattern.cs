namespace Brevant;

/// <summary>What is painted on a robot's body, and the colours that go with it.</summary>
public class RoboCustomPattern : DataAsset
{
    public int Version;
    public Material Pattern;
    public ColorType ColorType1,
        ColorType2,
        ColorType3,
        ColorType4,
        ColorType5;

    /// <summary>Which of them the player may change.</summary>
    public bool ColorSelectable1,
        ColorSelectable2,
        ColorSelectable3,
        ColorSelectable4,
        ColorSelectable5;
    public ColorType LegColorType;

    /// <summary>Whether the pattern also glows in the head, below its surface.</summary>
    public bool IsHeadParallax;
    public ColorTypeMaterial[]? ColorTypeMaterials;

    [Serializable]
    public class ColorTypeMaterial
    {
        public ColorType ColorType;
        public Material? Material;
    }

    public ColorType[] GetDefaultColorTypes(bool isContainLeg) =>
        isContainLeg
            ? [ColorType1, ColorType2, ColorType3, ColorType4, ColorType5, LegColorType]
            : [ColorType1, ColorType2, ColorType3, ColorType4, ColorType5];

    /// <summary>Some patterns look different when the shell has a certain colour.</summary>
    public Material GetPattern(ColorType colorType) =>
        ColorTypeMaterials?.FirstOrDefault(entry => entry.ColorType == colorType)?.Material ?? Pattern;
}

/// <summary>Finer pictures of a pattern, for the camera that comes near. Few patterns have them.</summary>
public class RoboCustomPattern2x : DataAsset
{
    public Texture? MainTexture,
        MaskTexture;
}

/// <summary>What a thing on the robot's head changes in the robot. It stands on the thing's model.</summary>
public class RoboCustomAccessoryParameter : Component
{
    /// <summary>How the robot stands with it; null for as always.</summary>
    public Motion? m_PlayerIdleClip;
}

/// <summary>Colours, sounds and effects of a pair of legs.</summary>
public class RoboCustomLeg : DataAsset
{
    public int Version;
    public RoboCustomLowerParameter Parameter = new();
    public ColorType ColorType;

    /// <summary>Names of shader values with commas between them, and for each the place of its colour among the robot's six.</summary>
    public string SetColorIds = "",
        ColorTableIdxs = "";
    public bool IsApplyPatternDefColor;
}

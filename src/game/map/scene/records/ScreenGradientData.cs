using PostProcess;

namespace Brevant;

/// <summary>Colours that the upper and lower edge of the screen take, by the way the camera looks.</summary>
[Serializable]
public class ScreenGradientData
{
    public QuadColor.Modes TopMode;
    public QuadColor.Modes BottomMode;
    public ColorData Forward = new();
    public ColorData Back = new();
    public ColorData Right = new();
    public ColorData Left = new();
    public float TopHeight = 0.5f;
    public float BottomHeight = 0.5f;
    public float ShootingTopGradientRate = 0.2f;

    /// <summary>It paints nothing.</summary>
    public bool IsEmpty => Array.TrueForAll([Forward, Back, Right, Left], colors => colors == new ColorData());

    [Serializable]
    public record ColorData
    {
        public Color TopRight;
        public Color TopLeft;
        public Color BottomRight;
        public Color BottomLeft;
    }
}

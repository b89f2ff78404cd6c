namespace Brevant;

/// <summary>Looks of the whole folding map.</summary>
public class MiniMapData : DataAsset
{
    public ScreenGradientData ScreenGradient = new();
}

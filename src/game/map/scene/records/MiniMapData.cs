namespace Brevant;

/// <summary>Looks of the folding map.</summary>
public class MiniMapData : DataAsset
{
    public ScreenGradientData ScreenGradient = new();
}

namespace Brevant;

/// <summary>Looks of the garage's close view.</summary>
public class MapCustomZoomData : DataAsset
{
    public ScreenGradientData ScreenGradient = new();
}

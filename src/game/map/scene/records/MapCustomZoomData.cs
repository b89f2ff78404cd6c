namespace Brevant;

/// Looks of the garage's close view.
public class MapCustomZoomData : DataAsset
{
    public ScreenGradientData ScreenGradient = new();
}

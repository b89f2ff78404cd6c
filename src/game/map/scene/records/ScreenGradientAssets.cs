/*
 * Defines three kinds of data asset, each holding one screen gradient that starts with default
 * values.
 */
namespace Brevant;

/// Looks of the minimap.
public class MiniMapData : DataAsset
{
    public ScreenGradientData ScreenGradient = new();
}

public class MapFacilityData : DataAsset
{
    public ScreenGradientData ScreenGradient = new();
}

public class MapCustomZoomData : DataAsset
{
    public ScreenGradientData ScreenGradient = new();
}

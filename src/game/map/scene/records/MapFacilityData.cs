namespace Brevant;

/// <summary>Looks of the rooms of shops.</summary>
public class MapFacilityData : DataAsset
{
    public ScreenGradientData ScreenGradient = new();
}

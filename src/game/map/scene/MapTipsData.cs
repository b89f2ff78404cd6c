/// <summary>The pictures that explain something on the map the first time.</summary>
public class MapTipsData : DataAsset
{
    public string[] FirstSinkTips,
        FirstHighLandTips,
        FirstCanNotGoAnymoreOnWaterTips,
        FirstCanNotGoAnymoreAtHighAltitudeTips;
}

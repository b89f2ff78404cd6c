using Brevant.Net;

namespace Brevant.Live;

/// <summary>The sizes of gifts on a stage, and their maximum number for each location.</summary>
public class GiftPopSetting : DataAsset
{
    public const string AssetPath = "Live/Common/GiftPopSetting/GiftPopSetting";

    public GiftScaleBySize[] SizeList = [];
    public AppearanceScaleBySize[] AppearanceSizeList = [];
    public GiftPopLimit[] PopLimitList = [];

    [Serializable]
    public class GiftScaleBySize
    {
        public GiftItemObjectSize Size;
        public float Scale;
    }

    /// <summary>The scale of the effect with which a gift of this size comes.</summary>
    [Serializable]
    public class AppearanceScaleBySize
    {
        public GiftItemObjectSize Size;
        public float AppearanceScale;
    }

    [Serializable]
    public class GiftPopLimit
    {
        public int LocationIndex;
        public int MaxCount;
    }

    /// <summary>False for a size that isn't listed; the scale is 1 then.</summary>
    public bool TryGetSize(GiftItemObjectSize size, out Vector3 scale)
    {
        var entry = Array.Find(SizeList, entry => entry.Size == size);
        scale = new Vector3(entry?.Scale ?? 1);
        return entry is not null;
    }

    public bool TryGetAppearanceSize(GiftItemObjectSize size, out Vector3 scale)
    {
        var entry = Array.Find(AppearanceSizeList, entry => entry.Size == size);
        scale = new Vector3(entry?.AppearanceScale ?? 1);
        return entry is not null;
    }

    public bool TryGetLimit(int locationIndex, out int maxCount)
    {
        var entry = Array.Find(PopLimitList, entry => entry.LocationIndex == locationIndex);
        maxCount = entry?.MaxCount ?? 0;
        return entry is not null;
    }
}

namespace Rendering;

/// <summary>How good the picture is at each of four levels, as a designer sets it. Sizes of 0 or less stand for the whole window.</summary>
public sealed class GraphicsSettings : DataAsset
{
    static readonly Quality[] m_WorkQualityArray = Enum.GetValues<Quality>();

    List<Setting> m_PlatformSettings = [new(), new()];

    public enum Platform
    {
        iOS,
        Android,
    }

    /// <summary>Bits, so that an effect can name several.</summary>
    public enum Quality
    {
        VeryHigh = 1,
        High = 2,
        Middle = 4,
        Low = 8,
    }

    /// <summary>Samples for each pixel.</summary>
    public enum MSAA
    {
        None = 1,
        MSAA2x = 2,
        MSAA4x = 4,
        MSAA8x = 8,
    }

    /// <summary>Lists hold one entry for each level, from the best down.</summary>
    [Serializable]
    public sealed class Setting
    {
        public Quality m_DefaultQuality = Quality.Middle;
        public List<Vector2> m_BaseResolution = [new(-1), new(1980, 1080), new(1980, 1080), new(1280, 720)];
        public List<Vector2> m_WorldResolutionList = [new(-1), new(1980, 1080), new(1280, 720), new(960, 540)];
        public List<Shadow> m_Shadow = [new(), new(), new(), new()];
        public QualitySetting m_PostProcess = new();
        public List<MSAA> m_MSAA = [MSAA.MSAA4x, MSAA.MSAA4x, MSAA.MSAA2x, MSAA.None];
    }

    [Serializable]
    public sealed class Shadow
    {
        public float distance = 5;

        /// <summary>Keeps edges from flickering, at the cost of some sharpness.</summary>
        public bool isStable;
        public ShadowKind quality = ShadowKind.Soft;
        public int resolution = 1024;
    }

    public Setting GetCurrent(Platform platform) => m_PlatformSettings[(int)platform];

    public Quality GetDefaultQuality(Platform platform) => GetCurrent(platform).m_DefaultQuality;

    public Resolution GetBaseResolution(Platform platform, Quality quality) =>
        new(GetCurrent(platform).m_BaseResolution[GetQualityIndex(quality)]);

    public Resolution GetWorldResolution(Platform platform, Quality quality) =>
        new(GetCurrent(platform).m_WorldResolutionList[GetQualityIndex(quality)]);

    public MSAA GetMSAA(Platform platform, Quality quality) => GetCurrent(platform).m_MSAA[GetQualityIndex(quality)];

    public Shadow GetShadow(Platform platform, Quality quality) =>
        GetCurrent(platform).m_Shadow[GetQualityIndex(quality)];

    public QualitySetting GetPostProcessQuality(Platform platform) => GetCurrent(platform).m_PostProcess;

    /// <summary>0 for the best; an unknown level counts as it.</summary>
    public static int GetQualityIndex(Quality quality) => Math.Max(Array.IndexOf(m_WorkQualityArray, quality), 0);

    public static Quality IndexToQuality(int index) => m_WorkQualityArray[index];

    /// <summary>Applies the fields that the flags of `overrideSetting` name.</summary>
    public void ApplyOverride(OverrideSettings overrideSetting)
    {
        foreach (var platform in Enum.GetValues<Platform>())
        {
            var (flags, from, to) = (
                overrideSetting.GetFlags(platform),
                overrideSetting.GetSetting(platform),
                GetCurrent(platform)
            );
            if (flags.baseResolution)
                to.m_BaseResolution = from.m_BaseResolution;
            if (flags.worldResolution)
                to.m_WorldResolutionList = from.m_WorldResolutionList;
            if (flags.shadow)
                to.m_Shadow = from.m_Shadow;
            if (flags.postProcess)
                to.m_PostProcess = from.m_PostProcess;
            if (flags.msaa)
                to.m_MSAA = from.m_MSAA;
        }
    }
}

/// <summary>What a scene or feature sets differently while it runs.</summary>
public sealed class OverrideSettings : DataAsset
{
    List<Override> m_PlatformOverrides = [new(), new()];
    List<GraphicsSettings.Setting> m_PlatformSettings = [new(), new()];

    [Serializable]
    public sealed class Override
    {
        public bool baseResolution,
            worldResolution,
            shadow,
            postProcess,
            msaa;
    }

    public Override GetFlags(GraphicsSettings.Platform platform) => m_PlatformOverrides[(int)platform];

    public GraphicsSettings.Setting GetSetting(GraphicsSettings.Platform platform) => m_PlatformSettings[(int)platform];
}

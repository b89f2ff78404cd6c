using Rendering;
using Settings = Rendering.Settings;

namespace PostProcess;

/// <summary>Which effects a camera shows, and how. Others can be laid over it for a while: a layer changes only the effects that it switches on.</summary>
public sealed class Profile : DataAsset
{
    /// <summary>One entry for all platforms, or one for each.</summary>
    public bool m_IsMultiPlatformSetting;
    public List<Platform> m_Platforms = [];

    static readonly int PlatformCount = Enum.GetValues<GraphicsSettings.Platform>().Length,
        QualityCount = Enum.GetValues<GraphicsSettings.Quality>().Length;

    readonly List<ProfileLayer> m_LayerProfileList = [];

    [Serializable]
    public sealed class Platform
    {
        /// <summary>When set, the profile says itself at which quality levels its effects run, instead of the game's settings.</summary>
        public bool m_IsOverrideQualitySetting;
        public QualitySetting m_OverrideQualitySetting = new();

        /// <summary>One set of effects for all levels of quality, or one for each.</summary>
        public bool m_IsMultiQualitySetting;
        public List<Params> m_Params = [];
    }

    [Serializable]
    public sealed class Params
    {
        public ProfileScreenSpaceBakedShadow ScreenSpaceBakedShadow = new();
        public ProfileChromaticAberration ChromaticAberration = new();
        public Bloom Bloom = new();
        public LutCc LutCc = new();
        public Vignette Vignette = new();
        public ConstantColor Color = new();
        public QuadColor QuadColor = new();
        public Blur Blur = new();
        public SSAO SSAO = new();

        // Each copy makes its own list.
        ProfileBase[]? all;

        /// <summary>All effects in the order in which they work.</summary>
        internal ProfileBase[] All =>
            all ??= [ScreenSpaceBakedShadow, SSAO, ChromaticAberration, Bloom, LutCc, Vignette, Color, QuadColor, Blur];
    }

    /// <summary>The profile that was laid over, and the copy that works in its place.</summary>
    sealed record ProfileLayer(Profile Original, Profile Profile);

    public ProfileScreenSpaceBakedShadow ScreenSpaceBakedShadow => Find(effects => effects.ScreenSpaceBakedShadow);
    public ProfileChromaticAberration ChromaticAberration => Find(effects => effects.ChromaticAberration);
    public Bloom Bloom => Find(effects => effects.Bloom);
    public LutCc LutCc => Find(effects => effects.LutCc);
    public Vignette Vignette => Find(effects => effects.Vignette);
    public ConstantColor Color => Find(effects => effects.Color);
    public QuadColor QuadColor => Find(effects => effects.QuadColor);
    public Blur Blur => Find(effects => effects.Blur);
    public SSAO SSAO => Find(effects => effects.SSAO);

    public Platform Current
    {
        get
        {
            Validate();
            return m_Platforms[m_IsMultiPlatformSetting ? (int)Settings.GetPlatform() : 0];
        }
    }

    public int QualityIndex => Current.m_IsMultiQualitySetting ? Settings.GetQualityIndex() : 0;

    protected override void OnLoaded() => ApplyQualitySetting();

    protected override void OnFreed() => Reset();

    /// <summary>Adds new entries for those that are missing.</summary>
    public void Validate()
    {
        while (m_Platforms.Count < PlatformCount)
            m_Platforms.Add(new Platform());
        foreach (var platform in m_Platforms)
            while (platform.m_Params.Count < QualityCount)
                platform.m_Params.Add(new Params());
    }

    public void ApplyQualitySetting()
    {
        Validate();
        foreach (var platform in m_Platforms)
        foreach (var effects in platform.m_Params)
        foreach (var effect in effects.All)
            effect.Settings = platform.m_IsOverrideQualitySetting
                ? platform.m_OverrideQualitySetting
                : Settings.GetPostProcessQualitySetting();
    }

    /// <summary>Puts a profile on top of all others, until it is taken away.</summary>
    public void SetLayer(Profile profile)
    {
        if (!m_LayerProfileList.Exists(layer => layer.Original == profile))
            m_LayerProfileList.Add(new ProfileLayer(profile, (Profile)profile.Copy()));
    }

    public void ResetLayer(Profile profile)
    {
        var index = m_LayerProfileList.FindIndex(layer => layer.Original == profile);
        if (index < 0)
            return;
        m_LayerProfileList[index].Profile.Free();
        m_LayerProfileList.RemoveAt(index);
    }

    public void ClearLayer()
    {
        foreach (var layer in m_LayerProfileList)
            layer.Profile.Free();
        m_LayerProfileList.Clear();
    }

    public bool HasBatchProcess() => Any(effect => effect.HasBatchProcess());

    public bool HasUnbatchProcess() => Any(effect => effect.HasUnbatchProcess());

    public bool IsNeedDepthBuffer() => Any(effect => effect.IsNeedDepthBuffer());

    public void PreProcess(Camera target, RenderTexture source)
    {
        for (var i = 0; i < EffectCount; i++)
            if (Effect(i) is { IsEnable: true } effect)
                effect.PreProcess(target, source);
    }

    public void SetProperties(Camera target, Material mat)
    {
        for (var i = 0; i < EffectCount; i++)
            Effect(i).SetProperties(target, mat);
    }

    /// <summary>Runs the effects that have passes of their own. The result is in the picture that is returned, `src` or `dest`.</summary>
    public RenderTexture RenderUnbatchingProcess(Camera target, RenderTexture src, RenderTexture dest)
    {
        for (var i = 0; i < EffectCount; i++)
            if (Effect(i) is { IsEnable: true } effect && effect.HasUnbatchProcess())
            {
                effect.OnUnbacthingRenderProcess(target, src, dest);
                (src, dest) = (dest, src);
            }
        return src;
    }

    public void OnPostProcess()
    {
        for (var i = 0; i < EffectCount; i++)
            Effect(i).EndOfProcess();
    }

    /// <summary>Frees what the effects made; they make it again when they are needed.</summary>
    public void Reset()
    {
        ClearLayer();
        foreach (var platform in m_Platforms)
        foreach (var effects in platform.m_Params)
        foreach (var effect in effects.All)
            effect.OnDestroy();
    }

    Params Own => Current.m_Params[QualityIndex];
    int EffectCount => Own.All.Length;

    bool Any(Func<ProfileBase, bool> test)
    {
        for (var i = 0; i < EffectCount; i++)
            if (Effect(i) is { IsEnable: true } effect && test(effect))
                return true;
        return false;
    }

    T Find<T>(Func<Params, T> choose)
        where T : ProfileBase => (T)Effect(Array.IndexOf(Own.All, choose(Own)));

    /// <summary>Returns the effect of the newest layer that switches it on, else the profile's own.</summary>
    ProfileBase Effect(int index)
    {
        for (var i = m_LayerProfileList.Count - 1; i >= 0; i--)
            if (m_LayerProfileList[i].Profile.Effect(index) is { IsEnable: true } effect)
                return effect;
        return Own.All[index];
    }
}

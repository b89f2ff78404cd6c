/*
 * Mirrors part of a profile's settings in plain structs that motions can write. OnEnabled fills
 * them through Take, so that the first Apply writes back what was there instead of zeros. From
 * then on OnLateFrame pushes them into the profile while m_IsApply is set, over whatever other
 * code put there. The profile keeps the last values when this component stops. Settings without a
 * field here, such as QuadColor or the ApplyMode of Blur, stay untouched.
 */
namespace PostProcess;

/// <summary>Lets motions animate the effects of a camera: they change these fields, which are copied into the profile after each frame's motions.</summary>
public sealed class PostEffectAnimation : Component
{
    PostEffectController m_Controller;
    /// <summary>
    /// When false, the fields may go on changing, but the profile keeps the values it last
    /// received.
    /// </summary>
    public bool m_IsApply = true;
    public ChromaticAberration chromaticAberration;
    public Bloom bloom;
    public LutCc lutcc;
    public Vignette vigntte;
    public ConstantColor color;
    public Blur blur;
    public ScreenSpaceBakedShadow screenSpaceBakedShadow;
    public SSAO ssao;

    [Serializable]
    public struct ChromaticAberration
    {
        public bool _isEnable;
        public float intensity;
    }

    /// <summary>
    /// Inside this class the nested name hides the effect class of the same name: Bloom means this
    /// struct, while p.Bloom is the effect.
    /// </summary>
    [Serializable]
    public struct Bloom
    {
        public bool _isEnable;
        /// <summary>
        /// highLuminance sets the threshold for pictures that aren't Rgba16F; HighLuminanceHDR has
        /// no field here.
        /// </summary>
        public float blurSize,
            bloomPower,
            highLuminance;
    }

    [Serializable]
    public struct LutCc
    {
        public bool _isEnable;
        public float applyRate;
    }

    [Serializable]
    public struct Vignette
    {
        public bool _isEnable;
        /// <summary>
        /// Shows only while the effect's ColorMode is Default, since a gradation brings its own
        /// colours.
        /// </summary>
        public Color Color;
        public float intensity,
            smoothness,
            roundness;
        public bool isRounded;
    }

    [Serializable]
    public struct ConstantColor
    {
        public bool _isEnable;
        public Color multiplyColor,
            addColor;
    }

    [Serializable]
    public struct Blur
    {
        public bool _isEnable;
        /// <summary>
        /// minDepth, maxDepth and focusRange count only while the effect's ApplyMode is Depth.
        /// </summary>
        public float applyRate,
            blurSize,
            minDepth,
            maxDepth,
            focusRange;
    }

    [Serializable]
    public struct ScreenSpaceBakedShadow
    {
        public bool _isEnable;
    }

    [Serializable]
    public struct SSAO
    {
        public bool _isEnable;
        public float Power,
            Radius;
        public Color Color;
        public float NearRange,
            FarRange,
            Bias;
    }

    protected override void OnEnabled()
    {
        // The profile is read only on enabling. One that is set later receives the fields as they
        // stand.
        if (m_Controller.Exists() && m_Controller.Profile is { } profile)
            Take(profile);
    }

    protected override void OnLateFrame()
    {
        if (m_IsApply && m_Controller.Exists() && m_Controller.Profile is { } profile)
            Apply(profile);
    }

    /// <summary>
    /// Each struct is replaced whole, so a field that isn't listed here becomes zero or false; a
    /// new one needs a line here and another in Apply. The profile's lookup decides the source: the
    /// newest layer that switches the effect on, else the profile's own effect.
    /// </summary>
    void Take(Profile p)
    {
        chromaticAberration = new()
        {
            _isEnable = p.ChromaticAberration.IsEnable,
            intensity = p.ChromaticAberration.Intensity,
        };
        bloom = new()
        {
            _isEnable = p.Bloom.IsEnable,
            blurSize = p.Bloom.BlurSize,
            bloomPower = p.Bloom.BloomPower,
            highLuminance = p.Bloom.HighLuminance,
        };
        lutcc = new() { _isEnable = p.LutCc.IsEnable, applyRate = p.LutCc.ApplyRate };
        vigntte = new()
        {
            _isEnable = p.Vignette.IsEnable,
            Color = p.Vignette.Color,
            intensity = p.Vignette.Intensity,
            smoothness = p.Vignette.Smoothness,
            roundness = p.Vignette.Roundness,
            isRounded = p.Vignette.IsRounded,
        };
        color = new()
        {
            _isEnable = p.Color.IsEnable,
            multiplyColor = p.Color.MultiplyColor,
            addColor = p.Color.AddColor,
        };
        blur = new()
        {
            _isEnable = p.Blur.IsEnable,
            applyRate = p.Blur.ApplyRate,
            blurSize = p.Blur.BlurSize,
            minDepth = p.Blur.MinDepth,
            maxDepth = p.Blur.MaxDepth,
            focusRange = p.Blur.FocusRange,
        };
        screenSpaceBakedShadow = new() { _isEnable = p.ScreenSpaceBakedShadow.IsEnable };
        ssao = new()
        {
            _isEnable = p.SSAO.IsEnable,
            Power = p.SSAO.Power,
            Radius = p.SSAO.Radius,
            Color = p.SSAO.Color,
            NearRange = p.SSAO.NearRange,
            FarRange = p.SSAO.FarRange,
            Bias = p.SSAO.Bias,
        };
    }

    /// <summary>
    /// Writes go to the effect now in force. That may belong to a layer's copy, and then the values
    /// vanish with the layer.
    /// </summary>
    void Apply(Profile p)
    {
        p.ScreenSpaceBakedShadow.isEnable = screenSpaceBakedShadow._isEnable;
        p.ChromaticAberration.isEnable = chromaticAberration._isEnable;
        p.ChromaticAberration.Intensity = chromaticAberration.intensity;
        // One lookup serves all the writes below. Changing the switch may change which layer the
        // profile finds, and a second lookup could then return another object.
        var shine = p.Bloom;
        shine.isEnable = bloom._isEnable;
        shine.BlurSize = bloom.blurSize;
        shine.BloomPower = bloom.bloomPower;
        shine.HighLuminance = bloom.highLuminance;
        p.LutCc.isEnable = lutcc._isEnable;
        p.LutCc.ApplyRate = lutcc.applyRate;
        var frame = p.Vignette;
        frame.isEnable = vigntte._isEnable;
        frame.Color = vigntte.Color;
        frame.Intensity = vigntte.intensity;
        frame.Smoothness = vigntte.smoothness;
        frame.Roundness = vigntte.roundness;
        frame.IsRounded = vigntte.isRounded;
        p.Color.isEnable = color._isEnable;
        p.Color.MultiplyColor = color.multiplyColor;
        p.Color.AddColor = color.addColor;
        var soft = p.Blur;
        soft.isEnable = blur._isEnable;
        soft.ApplyRate = blur.applyRate;
        soft.BlurSize = blur.blurSize;
        soft.MinDepth = blur.minDepth;
        soft.MaxDepth = blur.maxDepth;
        soft.FocusRange = blur.focusRange;
        var shade = p.SSAO;
        shade.isEnable = ssao._isEnable;
        shade.Power = ssao.Power;
        shade.Radius = ssao.Radius;
        shade.Color = ssao.Color;
        shade.NearRange = ssao.NearRange;
        shade.FarRange = ssao.FarRange;
        shade.Bias = ssao.Bias;
    }
}

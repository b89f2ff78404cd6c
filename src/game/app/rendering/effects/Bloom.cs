/*
 * Draws the picture into a smaller texture through a material for the bright places, blurs it and
 * hands it to the shared material. A profile calls PreProcess while the effect is switched on,
 * then SetProperties, then EndOfProcess once the shared pass is drawn. m_BluredTexture carries the
 * result from one call to the next, so this order must stay.
 */
namespace PostProcess;

/// <summary>Bright places shine over their edges.</summary>
[Serializable]
public sealed class Bloom : ProfileBase
{
    static readonly NameId Threshold = "_Threshold",
        Luminance = "_HighLuminance",
        Power = "_BloomPower",
        Shine = "_BloomTex",
        Ratios = "_ColorRatio";

    /// <summary>
    /// Divides each side in whole numbers, so it must be at least 1: a width of 1366 by 10 gives
    /// 136.
    /// </summary>
    public int DownsampleRate = 10;
    public int IterationCount = 1;
    public float BlurSize = 5;
    public float BloomPower = 0.2f;

    /// <summary>The luminance from which a place is bright.</summary>
    public float HighLuminance = 0.8f;
    public float SoftKnee = 0.8f;
    public float HighLuminanceHDR = 0.8f;
    public float colorRatioRed = 1,
        colorRatioGreen = 1,
        colorRatioBlue = 1;

    readonly EffectMaterial m_DownSampling = new("Hidden/PostProcess/BloomDownSampling");
    readonly EffectMaterial m_DownSamplingHDR = new("Hidden/PostProcess/BloomDownSamplingHDR");
    readonly BlurPasses m_Blur = new();
    RenderTexture? m_BluredTexture;

    public override string GetEffectKey() => "BLOOM";

    public override void PreProcess(Camera target, RenderTexture source)
    {
        var bright = RenderTexture.Borrow(source.Width / DownsampleRate, source.Height / DownsampleRate, source.Format);
        // Rgba16F alone takes the HDR material, with its own luminance and colour ratios; other
        // formats get the soft threshold.
        Drawing.Copy(source, bright, source.Format == TextureFormat.Rgba16F ? ForHdr() : ForLdr());
        m_BluredTexture = m_Blur.Apply(bright, IterationCount, BlurSize);
    }

    Material ForHdr()
    {
        var values = m_DownSamplingHDR.Value.Values;
        values.Set(Luminance, HighLuminanceHDR);
        values.Set(Ratios, new Vector4(colorRatioRed, colorRatioGreen, colorRatioBlue, 0));
        return m_DownSamplingHDR.Value;
    }

    Material ForLdr()
    {
        var from = Color.ToLinear(HighLuminance);
        // With from 0.5 and SoftKnee 0.8, soft is about 0.4 and the vector below (0.5, 0.1, 0.8,
        // 0.625). The tiny addend keeps the last division finite when from or SoftKnee is 0.
        var soft = from * SoftKnee + 0.00001f;
        m_DownSampling.Value.Values.Set(Threshold, new Vector4(from, from - soft, 2 * soft, 0.25f / soft));
        return m_DownSampling.Value;
    }

    public override void SetProperties(Camera target, Material mat)
    {
        base.SetProperties(target, mat);
        if (!IsEnable)
            return;
        mat.Values.Set(Power, BloomPower);
        mat.Values.SetTexture(Shine, m_BluredTexture);
    }

    public override void EndOfProcess()
    {
        m_BluredTexture?.Release();
        // A switched-off effect skips PreProcess but still comes through here, and null keeps it
        // from releasing the texture twice.
        m_BluredTexture = null;
    }

    public override void OnDestroy()
    {
        m_DownSampling.Free();
        m_DownSamplingHDR.Free();
        m_Blur.Free();
    }
}

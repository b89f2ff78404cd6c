/*
 * Draws a one-channel shade picture from the source and softens it, then lets the shared pass
 * paint with it. PreProcess borrows that picture from the pool and leaves it in m_SSAOTexture,
 * SetProperties hands it to the shared material, and EndOfProcess gives it back, so they must run
 * in this order for each picture.
 */
namespace PostProcess;

/// <summary>Darkens corners and folds (ambient occlusion).</summary>
[Serializable]
public sealed class SSAO : ProfileBase
{
    static readonly NameId Strength = "_SSAOPower",
        Reach = "_SSAORadius",
        Noise = "_NoiseTex",
        Range = "_SSAORange",
        FarBias = "_SSAOBias",
        NearBias = "_SSAODeltaBias",
        Tint = "_SSAOColor",
        Shade = "_SSAOTexture";

    public float Power = 1;
    public float Radius = 0.01f;
    public Color Color = Color.Clear;

    /// <summary>The effect fades out between these distances.</summary>
    public float NearRange = 50,
        FarRange = 100;
    public float Bias;
    public float DeltaBias = 1;
    public BlurModes BlurModeType;
    public int SSAODownsampleRate = 2;
    public int DownsampleRate = 2;
    public int IterationCount = 1;
    public float BlurSize = 5;

    readonly EffectMaterial m_Material = new("Hidden/Quorix/SSAO");
    readonly BlurPasses m_Blur = new();
    Texture? m_NoizeTexture;
    RenderTexture? m_SSAOTexture;

    /// <summary>
    /// Fastest has the value 0, so it is the default. It blurs at the shade's own size with passes
    /// 1 and 2 of this effect's material, while None leaves the shade as drawn.
    /// </summary>
    public enum BlurModes
    {
        Fastest,
        Gaussian,
        None,
    }

    public override string GetEffectKey() => "SSAO";

    public override bool IsNeedDepthBuffer() => true;

    public override void PreProcess(Camera target, RenderTexture source)
    {
        var material = m_Material.Value;
        material.Values.Set(Strength, Power);
        material.Values.Set(Reach, Radius);
        material.Values.SetTexture(Noise, m_NoizeTexture ??= BuiltIn.Load<Texture>("Textures/Noise/PostProcessNoise"));
        material.Values.Set(Range, new Vector4(NearRange, FarRange, 0, 0));
        // Divided by the camera's far distance: a Bias of 0.5 with a Far of 1000 gives 0.0005.
        material.Values.Set(FarBias, Bias / target.Far);
        material.Values.Set(NearBias, DeltaBias);

        var shade = Smaller(source.Width, source.Height, SSAODownsampleRate);
        Drawing.Copy(source, shade, material, 0);
        if (BlurModeType == BlurModes.Gaussian)
        {
            // With both rates at 2, a source of 1920x1080 gives a shade of 960x540 and a blur that
            // starts at 480x270.
            var smaller = Smaller(shade.Width, shade.Height, DownsampleRate);
            Drawing.Copy(shade, smaller);
            shade.Release();
            // Apply releases the picture it gets in each round, so only the returned one may be
            // used afterwards.
            shade = m_Blur.Apply(smaller, IterationCount, BlurSize);
        }
        else if (BlurModeType == BlurModes.Fastest)
        {
            var across = Smaller(shade.Width, shade.Height, 1);
            Drawing.Copy(shade, across, material, 1);
            // The second pass writes back into `shade`, so only `across` has to be returned here.
            Drawing.Copy(across, shade, material, 2);
            across.Release();
        }
        m_SSAOTexture = shade;
    }

    static RenderTexture Smaller(int width, int height, int rate) =>
        RenderTexture.Borrow(
            (int)MathF.Round((float)width / rate),
            (int)MathF.Round((float)height / rate),
            TextureFormat.R8
        );

    public override void SetProperties(Camera target, Material mat)
    {
        base.SetProperties(target, mat);
        if (!IsEnable)
            return;
        mat.Values.Set(Tint, Color.AsVector());
        mat.Values.SetTexture(Shade, m_SSAOTexture);
    }

    public override void EndOfProcess()
    {
        // Cleared after the release, so a second call can't return the same picture twice.
        m_SSAOTexture?.Release();
        m_SSAOTexture = null;
    }

    public override void OnDestroy()
    {
        m_Material.Free();
        m_Blur.Free();
    }
}

/*
 * Blurs a smaller copy of the picture and mixes it with the sharp one in passes of its own, after
 * the shared pass. Profile asks HasUnbatchProcess, then calls OnUnbacthingRenderProcess with two
 * textures whose roles it swaps afterwards. The blurred copy is borrowed and released within that
 * call, while the materials are kept until OnDestroy.
 */
namespace PostProcess;

/// <summary>The whole picture out of focus, or only what is nearer or farther than a range.</summary>
[Serializable]
public sealed class Blur : ProfileBase
{
    static readonly NameId Rate = "_ApplyRate",
        RateTexture = "_RateTex",
        Sharp = "_SrcTex",
        Range = "_RangeParam";

    public ApplyModes ApplyMode;
    public float ApplyRate = 1;

    /// <summary>Strength of the blur by depth, from near to far.</summary>
    public Texture? ApplyRateTexture;
    public int DownsampleRate = 2;
    public int IterationCount = 1;
    public float BlurSize = 5;
    public float MinDepth;
    public float MaxDepth = 10;
    public float FocusRange;

    readonly EffectMaterial m_Apply = new("Hidden/PostProcess/BlitWithApplyRate");
    readonly BlurPasses m_Blur = new();

    /// <summary>
    /// The numeric value is used as the pass of m_Apply, so the order here must match the passes in
    /// its shader.
    /// </summary>
    public enum ApplyModes
    {
        Normal,
        Depth,
    }

    public override string GetEffectKey() => "BLUR";

    public override bool IsNeedDepthBuffer() => ApplyMode == ApplyModes.Depth;

    public override bool HasBatchProcess() => false;

    public override bool HasUnbatchProcess() => true;

    public override void SetProperties(Camera target, Material mat) { }

    public override void OnUnbacthingRenderProcess(Camera target, RenderTexture source, RenderTexture dest)
    {
        var soft = RenderTexture.Borrow(
            (int)MathF.Round((float)source.Width / DownsampleRate),
            (int)MathF.Round((float)source.Height / DownsampleRate),
            source.Format
        );
        Drawing.Copy(source, soft);
        soft = m_Blur.Apply(soft, IterationCount, BlurSize);
        var values = m_Apply.Value.Values;
        values.Set(Rate, ApplyRate);
        values.SetTexture(Sharp, source);
        if (ApplyMode == ApplyModes.Depth)
        {
            // Depths become shares of the way from the near to the far plane, after being held
            // inside the camera's range. Planes at 1 and 101 with MinDepth 11 and MaxDepth 51 give
            // 0.1, 0.5 and a width of 0.4.
            float near = Share(Math.Max(MinDepth, target.Near)),
                far = Share(Math.Min(MaxDepth, target.Far));
            values.Set(Range, new Vector4(near, far, far - near, 0));
            values.SetTexture(RateTexture, ApplyRateTexture);
            // Narrows the texture around its middle: FocusRange 0.2 gives a scale of 0.8 and an
            // offset of 0.1, so 0 to 1 reads 0.1 to 0.9.
            m_Apply.Value.SetTiling(RateTexture, new Vector2(1 - FocusRange, 1), new Vector2(FocusRange * .5f, 0));
        }
        Drawing.Copy(soft, dest, m_Apply.Value, (int)ApplyMode);
        soft.Release();

        float Share(float depth) => (depth - target.Near) / (target.Far - target.Near);
    }

    public override void OnDestroy()
    {
        m_Apply.Free();
        m_Blur.Free();
    }
}

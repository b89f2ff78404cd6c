/*
 * Holds effects that only put keywords, textures and numbers on one shared material, which
 * PostEffectController then draws once for all of them. Profile calls SetProperties on
 * switched-off effects too, because the material is kept between frames and would otherwise hold
 * on to an old keyword. So each method first calls the base or sets its own keywords, and only
 * then returns if IsEnable is false. AsVector passes colours on as shader vectors.
 */
namespace PostProcess;

// Effects that paint in the shared pass alone.

/// <summary>A shadow that was baked for the whole picture.</summary>
[Serializable]
public sealed class ProfileScreenSpaceBakedShadow : ProfileBase
{
    static readonly NameId ShadowTexture = "_SSBS_ShadowTexture",
        Tint = "_SSBS_ShadowColor";

    public Texture? ShadowMap;
    public Color ShadowColor = new(.5f, .5f, .5f);

    public override string GetEffectKey() => "SCREEN_SPACE_BAKED_SHADOW";

    public override void SetProperties(Camera target, Material mat)
    {
        base.SetProperties(target, mat);
        if (!IsEnable)
            return;
        mat.Values.SetTexture(ShadowTexture, ShadowMap);
        mat.Values.Set(Tint, ShadowColor.AsVector());
    }
}

/// <summary>Separates the colours towards the edges.</summary>
[Serializable]
public sealed class ProfileChromaticAberration : ProfileBase
{
    const float Strength = 0.05f;
    static readonly NameId Spectrum = "_Color_Shift_SpectralTex",
        Shift = "_Color_Shift_Intensity";

    public Texture? m_SpectralLut;
    public float Intensity = 0.1f;

    public override string GetEffectKey() => "COLOR_SHIFT";

    public override void SetProperties(Camera target, Material mat)
    {
        base.SetProperties(target, mat);
        if (!IsEnable)
            return;
        mat.Values.SetTexture(Spectrum, m_SpectralLut);
        // Strength scales the setting down to a small shift: the default Intensity 0.1 arrives as
        // 0.005.
        mat.Values.Set(Shift, Intensity * Strength);
    }
}

/// <summary>Replaces all colours by a lookup table: 16 squares side by side, red across, green upwards, blue from square to square.</summary>
[Serializable]
public sealed class LutCc : ProfileBase
{
    static readonly NameId Table = "_LutCCTex",
        Rate = "_LutCCApplyRate";

    public Texture? m_LutCCTexture;
    public float ApplyRate = 1;

    public override string GetEffectKey() => "LUTCC";

    public override void SetProperties(Camera target, Material mat)
    {
        // Without a table the colours don't change.
        mat.SetKeyword(GetEffectKey(), IsEnable && m_LutCCTexture.Exists());
        if (!IsEnable)
            return;
        // Only the keyword above depends on the table; these values are set even when it is
        // missing.
        mat.Values.SetTexture(Table, m_LutCCTexture);
        mat.Values.Set(Rate, ApplyRate);
    }
}

/// <summary>Darkens or colours the picture towards the corners.</summary>
[Serializable]
public sealed class Vignette : ProfileBase
{
    const string BlendKeyword = "VIGNETTE_BLEND";
    static readonly NameId Form = "_Vignette_Settings",
        Tint = "_Vignette_Color";

    public Color Color = Color.Clear;
    public float Intensity;
    public float Smoothness = 0.2f;
    public float Roundness = 1;
    public bool IsRounded = true;

    /// <summary>Blends with the picture instead of darkening it.</summary>
    public bool IsBlend;
    public ColorModes ColorMode;
    public ColorGradient? m_GradationColor;
    public float m_AnimationSpeed;

    public enum ColorModes
    {
        Default,
        Gradation,
    }

    public override string GetEffectKey() => "VIGNETTE";

    public override void SetProperties(Camera target, Material mat)
    {
        // IsBlend chooses between two keywords, so at most one is on. Both are set each time, or a
        // change of IsBlend would leave the old one on beside the new one.
        mat.SetKeyword(GetEffectKey(), IsEnable && !IsBlend);
        mat.SetKeyword(BlendKeyword, IsEnable && IsBlend);
        if (!IsEnable)
            return;
        // The third number falls as Roundness rises: 1 stays 1, 0.5 gives 3.5 and 0 gives 6. The
        // default Smoothness 0.2 becomes 1.
        mat.Values.Set(
            Form,
            new Vector4(Intensity * 3, Smoothness * 5, Roundness + (1 - Roundness) * 6, IsRounded ? 1 : 0)
        );
        mat.Values.Set(Tint, Now().AsVector());
    }

    /// <summary>
    /// The sine moves the gradient position between 0 and 1, with one cycle in 2π /
    /// m_AnimationSpeed of Clock.Time; a speed of 0 stays at 0.5. Without a gradient the result is
    /// black.
    /// </summary>
    Color Now() =>
        ColorMode == ColorModes.Default
            ? Color
            : m_GradationColor?.At(MathF.Sin(Clock.Time * m_AnimationSpeed) * .5f + .5f) ?? Color.Black;
}

/// <summary>
/// Passes on a factor and a sum for the picture's colours. The defaults are neutral for such a
/// calculation: white multiplies by 1 and black adds 0.
/// </summary>
[Serializable]
public sealed class ConstantColor : ProfileBase
{
    static readonly NameId Factor = "_ConstantMulColor",
        Sum = "_ConstantAddColor";

    public Color MultiplyColor = Color.White;
    public Color AddColor = Color.Black;

    public override string GetEffectKey() => "CONSTANT_COLOR";

    public override void SetProperties(Camera target, Material mat)
    {
        base.SetProperties(target, mat);
        if (!IsEnable)
            return;
        mat.Values.Set(Factor, MultiplyColor.AsVector());
        mat.Values.Set(Sum, AddColor.AsVector());
    }
}

/// <summary>Blends in a colour from each corner.</summary>
[Serializable]
public sealed class QuadColor : ProfileBase
{
    static readonly NameId Heights = "_QuadSizeHeight";
    /// <summary>
    /// SetProperties picks these by index, so the order left top, right top, left down, right down
    /// must match there. The colour fields below are declared in another order.
    /// </summary>
    static readonly NameId[] Corners =
    [
        "_QuadLeftTopColor",
        "_QuadRightTopColor",
        "_QuadLeftDownColor",
        "_QuadRightDownColor",
    ];

    public Modes TopMode,
        BottomMode;
    public Color LeftTop = Color.Black,
        LeftDown = Color.Black,
        RightTop = Color.Black,
        RightDown = Color.Black;

    /// <summary>Shares of the picture's height.</summary>
    public float TopHeight = 1,
        BottomHeight = 1;

    public enum Modes
    {
        Additive,
        Blend,
    }

    public override string GetEffectKey() => "QUAD_COLOR";

    public override void SetProperties(Camera target, Material mat)
    {
        base.SetProperties(target, mat);
        if (!IsEnable)
            return;
        // TopMode governs both upper corners and BottomMode both lower ones. With Blend, (1, 0.5,
        // 0) at alpha 0.5 becomes (0.5, 0.25, 0, 0.5). With Additive it becomes (1, 0.5, 0, 0), so
        // the colour's own alpha has no influence.
        mat.Values.Set(Corners[0], Prepared(LeftTop, TopMode));
        mat.Values.Set(Corners[1], Prepared(RightTop, TopMode));
        mat.Values.Set(Corners[2], Prepared(LeftDown, BottomMode));
        mat.Values.Set(Corners[3], Prepared(RightDown, BottomMode));
        mat.Values.Set(Heights, new Vector4(TopHeight, BottomHeight, 0, 0));
    }

    // The colour's alpha says how much of the picture it replaces.
    static Vector4 Prepared(Color color, Modes mode) =>
        mode == Modes.Blend
            ? new Vector4(color.R * color.A, color.G * color.A, color.B * color.A, color.A)
            : new Vector4(color.R, color.G, color.B, 0);
}

static class EffectColors
{
    /// <summary>Returns the colour without converting it to linear light, since effects work on the finished picture.</summary>
    public static Vector4 AsVector(this Color color) => new(color.R, color.G, color.B, color.A);
}

/*
 * Carries values from component fields over to a graphic's own material, where an animation can't
 * set them by itself. The base class finds the material in `OnLateFrame`, and each subclass writes
 * its one public field to the parameter `m_ParamName` in `OnUpdate`.
 */
namespace UIMaterialAnimation;

/// <summary>Copies an animated value to the material of one graphic, in each frame.</summary>
public abstract class MaterialAnimationKey : Component
{
    protected Graphic? m_Target;
    protected string m_ParamName = "";

    /// <summary>
    /// Runs late so that a value changed earlier in the frame is copied in that frame. Sealed, so
    /// that `OnUpdate` is only called from here with a target that exists.
    /// </summary>
    protected sealed override void OnLateFrame()
    {
        if (m_Target.Exists())
            OnUpdate(m_Target.OwnMaterial);
    }

    protected abstract void OnUpdate(Material material);
}

public sealed class MaterialColorAnimationKey : MaterialAnimationKey
{
    public Color Color;

    protected override void OnUpdate(Material material) => material.Values.Set(m_ParamName, Color);
}

public sealed class MaterialFloatAnimationKey : MaterialAnimationKey
{
    public float Value;

    protected override void OnUpdate(Material material) => material.Values.Set(m_ParamName, Value);
}

public sealed class MaterialTextureOffsetAnimationKey : MaterialAnimationKey
{
    public Vector2 Value;

    /// <summary>
    /// `SetTiling` takes scale and offset together, so the present scale is read and written back.
    /// An offset key and a scale key can thus share a texture.
    /// </summary>
    protected override void OnUpdate(Material material) =>
        material.SetTiling(m_ParamName, material.GetTiling(m_ParamName).Scale, Value);
}

public sealed class MaterialTextureTillingAnimationKey : MaterialAnimationKey
{
    public Vector2 Value;

    protected override void OnUpdate(Material material) =>
        material.SetTiling(m_ParamName, Value, material.GetTiling(m_ParamName).Offset);
}

public sealed class MaterialVector2AnimationKey : MaterialAnimationKey
{
    public Vector2 Value;

    /// <summary>
    /// The rest is filled with zeros: (0.5, 2) is stored as (0.5, 2, 0, 0).
    /// </summary>
    protected override void OnUpdate(Material material) => material.Values.Set(m_ParamName, new Vector4(Value, 0, 0));
}

public sealed class MaterialVector4AnimationKey : MaterialAnimationKey
{
    public Vector4 Value;

    protected override void OnUpdate(Material material) => material.Values.Set(m_ParamName, Value);
}

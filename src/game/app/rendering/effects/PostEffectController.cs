/*
 * Links a profile to the RenderingController on the same object, adding one if there is none.
 * Attach checks whether the profile has anything to draw and, when that changes, registers or
 * removes this component there; it runs on enabling, when an active component gets a profile, and
 * each late frame. While registered, ApplyImageEffect is called after the camera has drawn. It
 * lets the profile prepare, draws the shared pass, then runs the effects with passes of their own.
 */
using Rendering;

namespace PostProcess;

/// <summary>Sends the finished picture of the camera on its object through the effects of a profile.</summary>
public sealed class PostEffectController : Component
{
    Profile? m_Profile;

    [NonSerialized]
    RenderingController m_RenderController;
    Material? m_EffectMaterial;
    /// <summary>
    /// The state that the rendering controller last accepted, not just the one asked for.
    /// </summary>
    bool m_IsPrevEnabled;
    bool m_IsRenderingControllerAutoDestroy;

    [NonSerialized]
    Camera m_Camera;

    public Profile? Profile => m_Profile;

    protected override void OnEnabled()
    {
        m_Camera = Object.Get<Camera>()!;
        if (!Object.TryGet<RenderingController>(out var controller))
        {
            controller = Object.Add<RenderingController>();
            SetRenderingControllerAutoDestroy();
        }
        m_RenderController = controller;
        m_IsPrevEnabled = false;
        Attach();
    }

    protected override void OnDisabled()
    {
        if (m_RenderController.Exists())
            m_RenderController.SetPostEffect(null);
        m_IsPrevEnabled = false;
    }

    protected override void OnDestroyed()
    {
        m_EffectMaterial?.Free();
        m_Profile?.Reset();
        m_Profile = null;
        // A controller that was on the object before stays, unless
        // SetRenderingControllerAutoDestroy was called from outside.
        if (m_IsRenderingControllerAutoDestroy && m_RenderController.Exists())
            m_RenderController.RemoveSelf();
    }

    // Levels of quality and layers switch effects on and off.
    protected override void OnLateFrame() => Attach();

    /// <summary>Null removes the effects.</summary>
    public Profile? SetProfile(Profile? profile, bool isClone = false)
    {
        m_Profile = profile;
        // An inactive component only stores the profile; OnEnabled attaches it later.
        if (Active)
            Attach();
        return profile;
    }

    public bool SetEffectEnable(bool isEnable) => m_RenderController.SetPostEffect(isEnable ? this : null);

    public void SetRenderingControllerAutoDestroy() => m_IsRenderingControllerAutoDestroy = true;

    /// <summary>True when the profile has an effect to draw. A camera without effects costs nothing.</summary>
    public bool IsEnableEffect() =>
        m_Profile is { } profile && (profile.HasBatchProcess() || profile.HasUnbatchProcess());

    public bool IsNeedDepthBuffer() => m_Profile?.IsNeedDepthBuffer() ?? false;

    void Attach()
    {
        var isEnabled = IsEnableEffect();
        // SetPostEffect returns false while the rendering controller has no context. The old state
        // is then kept, so the next late frame tries again.
        if (isEnabled != m_IsPrevEnabled && SetEffectEnable(isEnabled))
            m_IsPrevEnabled = isEnabled;
    }

    public void ApplyImageEffect(RenderTexture source, RenderTexture destination)
    {
        if (m_Profile is null)
        {
            Drawing.Copy(source, destination);
            return;
        }
        m_EffectMaterial ??= new Material(Shader.Find("Hidden/PostProcess/UberPostEffect"))
        {
            AssetName = "PostEffectMaterial",
        };
        m_Profile.PreProcess(m_Camera, source);
        m_Profile.SetProperties(m_Camera, m_EffectMaterial);
        RenderTexture from = source,
            to = destination;
        // Each pass reads one texture and writes the other, so source is overwritten too. The
        // shared pass alone ends in destination; with Blur after it the result is back in source,
        // and the copy at the end brings it over.
        if (m_Profile.HasBatchProcess())
        {
            Drawing.Copy(from, to, m_EffectMaterial);
            (from, to) = (to, from);
        }
        var result = m_Profile.HasUnbatchProcess() ? m_Profile.RenderUnbatchingProcess(m_Camera, from, to) : from;
        // Must come after the shared pass, which reads the texture that Bloom releases here.
        m_Profile.OnPostProcess();
        if (result != destination)
            Drawing.Copy(result, destination);
    }
}

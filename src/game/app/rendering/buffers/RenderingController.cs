using PostProcess;

namespace Rendering;

/// <summary>Lets the camera on its object draw the world in the resolution of the quality level, while texts on the screen stay sharp.</summary>
public sealed class RenderingController : Component, ISettingChangeObserver
{
    string m_BufferName = "Main Buffer";
    Vector2 m_ReferenceResolution;
    TextureFormat m_TextureFormat,
        m_InitialTextureFormat;
    bool m_CanRenderBackbuffer = true;
    bool m_IsEnableUpsamplingFilter;

    RenderingContext? m_Context;
    PostEffectController? m_PostEffectController;

    /// <summary>Uses its own size instead of the quality's.</summary>
    public bool IsOverrideResolution { get; set; }
    public Camera MainCamera { get; private set; }
    public bool AllowMSAA { get; private set; }
    public RenderTexture? RenderTarget => m_Context?.FrameBuffer;
    public RenderTexture? ImageEffectBuffer => m_Context?.ImageEffectBuffer;

    public Resolution Resolution =>
        IsOverrideResolution
            ? m_ReferenceResolution == default
                ? default
                : RenderingUtility.CalculateResolution(new Resolution(m_ReferenceResolution))
            : RenderingUtility.CalculateResolution(Settings.GetWorldResolution());

    protected override void OnCreated() => m_InitialTextureFormat = m_TextureFormat;

    protected override void OnEnabled()
    {
        Settings.Register(this);
        Screen.Resized += Refresh;
        MainCamera = Object.Get<Camera>() ?? throw new InvalidOperationException($"{Object.Name} has no camera");
        MainCamera.AfterDrawing += ApplyEffects;
        m_Context = new RenderingContext(MainCamera) { IsEnableUpsamplingFilter = m_IsEnableUpsamplingFilter };
        Refresh();
    }

    protected override void OnDisabled()
    {
        Settings.Unregister(this);
        Screen.Resized -= Refresh;
        MainCamera.AfterDrawing -= ApplyEffects;
        m_Context?.Reset();
        m_Context = null;
    }

    // Effects that need the depth are switched on and off, and so is the camera's own antialiasing.
    protected override void OnLateFrame()
    {
        if (AllowMSAA != MainCamera.Multisampling || IsNeedUpdateBuffer())
            Refresh();
    }

    /// <summary>True when there is a picture, and effects for it.</summary>
    public bool CanImageEffect() => m_PostEffectController is not null && ImageEffectBuffer is not null;

    /// <summary>True when the effects need another kind of buffer than the present one.</summary>
    public bool IsNeedUpdateBuffer() =>
        m_PostEffectController is not null
        && m_Context is not null
        && (m_Context.FrameBuffer is null || m_Context.HasDepthBuffer != m_PostEffectController.IsNeedDepthBuffer());

    /// <summary>Resets the resolution to that of the quality. With `IsOverrideResolution` the camera draws straight to the screen.</summary>
    public void SetResolution() => SetResolution(default, true);

    public void SetResolution(int w, int h) => SetResolution(new Resolution(w, h), true);

    public void SetResolution(Resolution resolution, bool canBlitBackBuffer)
    {
        m_ReferenceResolution = new Vector2(resolution.Width, resolution.Height);
        m_CanRenderBackbuffer = canBlitBackBuffer;
        Refresh();
    }

    public void SetUpsamplingFilter(bool isEnable)
    {
        m_IsEnableUpsamplingFilter = isEnable;
        m_Context?.IsEnableUpsamplingFilter = isEnable;
    }

    /// <summary>With `enable` colours are clipped at 1. Otherwise the picture gets its original format back, which may keep brighter ones for the effects.</summary>
    public void SetLDR(bool enable)
    {
        m_TextureFormat = enable ? TextureFormat.Rgba8 : m_InitialTextureFormat;
        Refresh();
    }

    /// <summary>Null removes the effects. Returns false while this component is switched off.</summary>
    public bool SetPostEffect(PostEffectController? ctrl)
    {
        if (m_Context is null)
            return false;
        m_PostEffectController = ctrl;
        Refresh();
        if (ctrl is not null)
            m_Context.CreateImageEffectBuffer();
        else
            m_Context.DestroyImageEffectBuffer();
        return true;
    }

    public void OnChangeQualitySetting(GraphicsSettings.Quality quality) => Refresh();

    void Refresh()
    {
        if (m_Context is null)
            return;
        AllowMSAA = MainCamera.Multisampling;
        m_Context.UpdateFrameBuffer(
            m_BufferName,
            Resolution,
            m_TextureFormat,
            m_PostEffectController is { } effects && effects.IsNeedDepthBuffer(),
            m_CanRenderBackbuffer,
            AllowMSAA
        );
    }

    void ApplyEffects(Camera camera)
    {
        if (CanImageEffect())
            m_PostEffectController!.ApplyImageEffect(RenderTarget!, ImageEffectBuffer!);
    }
}

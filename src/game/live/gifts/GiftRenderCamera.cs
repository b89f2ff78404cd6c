using Brevant.Net;
using Quorix;
using Quorix.FutureEx;

namespace Brevant.Live;

/// <summary>Renders a turning gift into a texture.</summary>
public class GiftRenderCamera : Component
{
    const int UsualSize = 560;

    /// <summary>Degrees a second.</summary>
    public static readonly float RotateSpeed = 30;
    public static readonly Vector3 StartAngle = new(0, 180, 0);

    /// <summary>Gifts get this size, with their middle this high, so that the camera sees them whole.</summary>
    const float ModelSize = 1.15f,
        ModelHeight = 0.37f;

    /// <summary>Fireworks are small in their previews.</summary>
    const float PreviewEffectYellScale = 1.5f;

    Camera m_camera;
    Transform m_root;

    [NonSerialized]
    RenderTexture? m_texture;
    SceneObject? m_instance;

    public RenderTexture? Texture => m_texture;

    /// <summary>`size` of the texture in pixels.</summary>
    public void Setup(int size = UsualSize)
    {
        m_texture ??= RenderTexture.Borrow(size, size);
        m_camera.Target = m_texture;
    }

    /// <summary>Completes with the model when it turns.</summary>
    public IFuture<SceneObject> Create(GiftItem gift)
    {
        Clear();
        var isPreview = gift.PreviewType == GiftItemPreviewType.Preview;
        return ThrowGiftUtil
            .CreateModel(gift.Id, isPreview, m_root)
            .ObserveSuccess(model => Show(model, isPreview && gift.IsFirework ? PreviewEffectYellScale : 1));
    }

    public void Clear()
    {
        if (m_instance.Exists())
            m_instance.Destroy();
        m_instance = null;
    }

    void Show(SceneObject model, float scale)
    {
        Clear();
        m_instance = model;
        foreach (var part in model.GetAllInChildren<Transform>(inactiveToo: true))
            part.Object.Layer = (int)Layer.TransparentFX;
        m_root.LocalAngles = StartAngle;
        ThrowGiftUtil.Fit(model, ModelSize, ModelHeight);
        model.Transform.LocalScale *= scale;
    }

    protected override void OnFrame() => m_root.Turn(new Vector3(0, RotateSpeed * Clock.Delta, 0));

    protected override void OnDestroyed()
    {
        Clear();
        m_camera.Target = null;
        m_texture?.Release();
        m_texture = null;
    }
}

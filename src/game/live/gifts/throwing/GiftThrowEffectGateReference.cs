namespace Brevant;

/// <summary>The gate and the gift in it, before a camera of its own. A gift goes below `YellRoot`.</summary>
public class GiftThrowEffectGateReference : Component
{
    const int m_textureWidth = 750,
        m_textureHeight = 1334;

    Transform m_ThrowRoot;
    Transform m_YellRoot;
    Animator m_Animator;
    AnimEventReceiver m_Receiver;
    Camera m_Camera;

    [NonSerialized]
    RenderTexture? m_renderTarget;

    public Transform ThrowRoot => m_ThrowRoot;
    public Transform YellRoot => m_YellRoot;
    public Animator Animator => m_Animator;
    public AnimEventReceiver Receiver => m_Receiver;

    public RenderTexture SetupCamera() =>
        m_Camera.Target = m_renderTarget ??= RenderTexture.Borrow(m_textureWidth, m_textureHeight);

    protected override void OnDestroyed()
    {
        m_Camera.Target = null;
        m_renderTarget?.Release();
    }
}

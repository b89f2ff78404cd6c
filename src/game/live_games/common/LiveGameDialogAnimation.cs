namespace Brevant.Live.Service;

/// <summary>A panel with rules that shrinks into a button, which opens it again.</summary>
public class LiveGameDialogAnimation : Component
{
    const float CloseSeconds = .1f,
        OpenSeconds = .2f;

    Button m_BackGameButton,
        m_CloseButton;
    Transform m_TargetTransform;
    Vector3 m_ClosedScale;

    /// <summary>The scale of the panel when it has shrunk.</summary>
    public Vector3 ClosedScale
    {
        set => m_ClosedScale = value;
    }

    protected override void OnCreated()
    {
        m_BackGameButton.Object.ActiveSelf = false;
        m_TargetTransform.Object.ActiveSelf = true;
        m_CloseButton.Clicked += Fold;
        m_BackGameButton.Clicked += () =>
        {
            m_TargetTransform.ScaleTo(Vector3.One, OpenSeconds).Ease(Easing.OutBack);
            m_BackGameButton.Object.ActiveSelf = false;
        };
    }

    void Fold()
    {
        m_TargetTransform.ScaleTo(m_ClosedScale, CloseSeconds);
        m_BackGameButton.Object.ActiveSelf = true;
    }
}

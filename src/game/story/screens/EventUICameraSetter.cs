using Brevant.UI;

namespace Brevant;

/// <summary>Puts a canvas before the camera of events, as soon as there is one.</summary>
public class EventUICameraSetter : Component
{
    CanvasController m_CanvasController;
    bool m_IsChanged;

    public void SetCanvasController(CanvasController controller) => m_CanvasController = controller;

    protected override void OnFirstFrame() => ChangeCamera();

    protected override void OnFrame() => ChangeCamera();

    public void ChangeCamera()
    {
        if (m_IsChanged || !UIManager.IsValid() || UIManager.I.EventUICamera is not { } camera)
            return;
        if (!m_CanvasController.Exists())
            return;
        m_CanvasController.ChangeCamera(camera);
        m_IsChanged = true;
    }
}

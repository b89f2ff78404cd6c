using Brevant.UI;

namespace Brevant;

/// Puts a canvas before the camera of events, as soon as there is one.
public class EventUICameraSetter : Component
{
    /// Over all dialogs of the game, but below those of the system: what is wrong with the server is told there, and waits for an answer.
    const int OverDialogs = 498;

    CanvasController m_CanvasController;
    bool m_IsChanged;

    /// Puts a screen that wasn't made for events over those that were.
    public static void PutOverAll(SceneObject screen)
    {
        var canvas = screen.GetOrAdd<CanvasController>();
        canvas.Refresh(CanvasSortingOrder.Dialog, OverDialogs);
        screen.Add<EventUICameraSetter>().SetCanvasController(canvas);
        screen.SetLayer(Layer.EventUI, true);
    }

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

using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>Base of the classes that handle the screens' events outside lives, one kind each.</summary>
public abstract class OutGameController
{
    protected const float CaptureFadeSeconds = 0.3f;

    protected AppGameScene m_Scene { get; private set; }
    protected IDispatcher m_Dispatcher { get; private set; }

    /// <summary>Where the screens outside lives lie.</summary>
    protected UIGameStacker m_UIStacker { get; private set; }

    public virtual void Initialize(AppGameScene scene, IDispatcher dispatcher, UIGameStacker uiStacker)
    {
        m_Scene = scene;
        m_Dispatcher = dispatcher;
        m_UIStacker = uiStacker;
        dispatcher.Bind(this);
    }

    public virtual void Dispose() => m_Dispatcher.Unbind(this);

    /// <summary>Puts a picture of the room, out of focus, behind what opens next. `PopCapture` removes it.</summary>
    protected void BlurRoom() =>
        m_UIStacker.Push<UICaptureImage3DScene>(
            UICaptureImage3DScene.AssetPathMyRoom,
            new UICaptureImage3DScene.Param(m_Dispatcher, isHide: false)
        );

    /// <summary>Removes the picture behind the screens. Fingers reach the scene at once.</summary>
    protected void PopCapture(Action? onComplete = null) =>
        m_Dispatcher.Dispatch(
            UICaptureImage3DScene.ReceiveEvent.PopWithCaptureImageOFF,
            new UICaptureImage3DScene.PopParam(onComplete, false, false, CaptureFadeSeconds, null)
        );
}

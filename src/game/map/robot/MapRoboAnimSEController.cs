using Brevant;
using Quorix.SimpleEvent;
using Sub = MapStateMain.SubTransition;

/// <summary>On the map the robot's motions are heard only while the player looks at it and nobody else speaks.</summary>
public class MapRoboAnimSEController : RoboAnimPlaySE
{
    public enum ReceiveEvent
    {
        Pause = 0,
        Resume = 1,
        SetIsTransition = 2,
    }

    bool m_IsMainOrCustom,
        m_CameraDisable,
        m_IsTransition,
        m_IsPause;

    protected override bool CanPlay => m_IsMainOrCustom && !m_CameraDisable && !m_IsTransition && !m_IsPause;

    public void Initialize(IDispatcher dispatcher) => dispatcher.Bind(this);

    [EventHandler(MapStateMain.Event.ChangeSubTransition)]
    void OnChangeTransition(Sub sub) => m_IsMainOrCustom = MapStateMain.IsDefaultOrCustom(sub);

    [EventHandler(MapStateMain.Event.EndMain)]
    void OnEndMain() => m_IsMainOrCustom = false;

    [EventHandler(SequenceStart.Event.Start)]
    [EventHandler(MapStateRegionChange.Event.Start)]
    void LoseCamera() => m_CameraDisable = true;

    [EventHandler(MapStateRegionChange.Event.Finish)]
    void ReturnCamera() => m_CameraDisable = false;

    [EventHandler(FixedDispatch.DispatchEvent.MapCameraEnable)]
    void EventCameraEnable(bool isEnabled) => m_CameraDisable = !isEnabled;

    [EventHandler(MapGeneralEventManager.Event.ReceiveGeneralEvent)]
    [EventHandler(ReceiveEvent.Pause)]
    void OnPause() => m_IsPause = true;

    [EventHandler(MapGeneralEventManager.Event.FinishGeneralEvent)]
    [EventHandler(ReceiveEvent.Resume)]
    void OnResume() => m_IsPause = false;

    [EventHandler(ReceiveEvent.SetIsTransition)]
    void SetInsTransition(bool isTransition) => m_IsTransition = isTransition;
}

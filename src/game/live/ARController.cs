/*
 * Switches augmented reality on and off during a live, in answer to events of the live's header.
 * StartAR has the base class build the AR objects and then hangs the live below the AR origin;
 * EndAR takes the live out again before the objects are destroyed. The overridden hooks set up
 * cameras, mask floor, back key and reports to m_ARHandler around creation, calibration and
 * destruction. Whether AR is running is read from m_ARManager, so handlers that need it check that
 * it exists first. The back key and a failed creation send the same AROff event as the header, so
 * they end in EndAR too.
 */
using Quorix;
using Quorix.Pelloma;
using Quorix.Pelloma.CDN;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>The performers of a live in the viewer's own room. Their stage stays behind.</summary>
public class ARController : ARControllerBase
{
    const string ARPlanePath = "Prefabs/ARPlane",
        MaskFloor = "Prefabs/MaskFloor";
    const float SmallestScale = 0.1f;

    /// <summary>
    /// GetMaskEnable removes these layers from the mask that it returns.
    /// </summary>
    static readonly Layer[] Unseen =
    [
        Layer.ARCaribrate,
        Layer.LiveStage,
        Layer.IgnoreLive,
        Layer.Hide,
        Layer.TransparentFX,
    ];

    public enum ReceiveEvent
    {
        /// <summary>Payload: true when a game begins to play below the floor, false when it ends. The calls are counted.</summary>
        IgnoreMaskFloor = 0,
    }

    public enum Event
    {
        /// <summary>Payload: true when the performers stand in the viewer's room, false when they have left it.</summary>
        Object = 0,
        /// <summary>
        /// Payload: the scale of the origin as a float, sent at calibration after Object.
        /// </summary>
        Scale = 1,
        /// <summary>
        /// No payload. Sent once the AR objects are created, before the live is put below their
        /// origin.
        /// </summary>
        AROn = 2,
    }

    InputHandler? m_InputHanlder;
    ARHandler? m_ARHandler;
    SceneObject? m_MaskFloor;
    IArchiveController? m_Recording;
    /// <summary>
    /// True only while _OnAsk itself has paused the recording, so that a pause made by someone else
    /// isn't undone when the question closes.
    /// </summary>
    bool m_IsHolding;
    /// <summary>
    /// The number of games now playing below the floor. The floor shows only at 0.
    /// </summary>
    int m_IgnoreMaskFloorCount;
    float m_Scale = 1;

    bool ActiveMaskFloor => m_IgnoreMaskFloorCount < 1;
    /// <summary>
    /// Checked before PellomaCommBase.I is used, as AR can also run without a live connection
    /// object.
    /// </summary>
    static bool HasLive => PellomaCommBase.IsValid();

    public static ARController Create(SceneObject root) => root.Add<ARController>();

    protected override void _Initialize()
    {
        m_ARHandler = new ARHandler(m_Dispatcher!);
        m_InputHanlder = new InputHandler();
        m_InputHanlder.Regist(null, OnPinch);
    }

    protected override void _Dispose()
    {
        m_InputHanlder?.Dispose();
        m_InputHanlder = null;
        // Must come before m_ARHandler is cleared, because Report does nothing without it.
        Report(false, ARCalibrationState.UnCalibrated);
        m_ARHandler?.Dispose();
        m_ARHandler = null;
    }

    void Report(bool isActive, ARCalibrationState state)
    {
        m_ARHandler?.OnChangeARActive(isActive);
        m_ARHandler?.OnChangeARCalibrate(state);
    }

    [EventHandler(UILiveHeader.Event.AROn)]
    void StartAR()
    {
        // A second AROn while AR is running is ignored.
        if (m_ARManager.Exists())
            return;
        m_LockHandle = InputManager.I.UIBlocker.HandledLock();
        CreateAR(() =>
        {
            m_Dispatcher!.Dispatch(Event.AROn);
            EnableLiveCamera(false);
            if (HasLive && PellomaCommBase.I.IsRealtimeLive)
                m_ARShareController!.SetupUIShareCameraForLive();
            PutIntoRoom();
        });
    }

    [EventHandler(LiveController.Event.BindArchiveController)]
    void BindRecording(IArchiveController recording) => m_Recording = recording;

    /// <summary>Pauses a recording during a question: behind it the recording would run to its end.</summary>
    protected override void _OnAsk(bool isAsking)
    {
        // A missing or already paused recording fails this test, m_IsHolding stays false, and the
        // end of the question then resumes nothing.
        if (isAsking && m_Recording is { IsPause: false })
            m_Recording.Pause();
        else if (!isAsking && m_IsHolding)
            m_Recording!.Resume();
        else
            return;
        m_IsHolding = isAsking;
    }

    [EventHandler(UILiveHeader.Event.AROff)]
    void EndAR()
    {
        // Stands before the check, so a question is closed even when no AR exists.
        StopAsking();
        if (!m_ARManager.Exists())
            return;
        m_Dispatcher!.Dispatch(Event.Object, false);
        // The live hangs below the AR origin, so it is detached before DestroyAR takes that origin
        // away.
        LeaveRoom();
        DestroyAR();
    }

    [EventHandler(UILiveHeader.Event.ARReset)]
    void Reset()
    {
        if (!m_ARManager.Exists())
            return;
        m_ARManager.Reset();
        m_UIARCaribrate?.ChangeStart();
        PutIntoRoom();
        // The state is read after the reset, so the handler hears the new one.
        m_ARHandler!.OnChangeARCalibrate(m_ARManager.CalibrationState);
        m_ARShareController?.HideUI();
    }

    /// <summary>Everything of the live hangs below the place that the viewer chose.</summary>
    void PutIntoRoom()
    {
        if (HasLive)
            PellomaCommBase.I.SetWorld(m_ARManager!.Origin);
        // Sends false while calibration is still open; _OnCalibrate sends true later.
        m_Dispatcher!.Dispatch(Event.Object, m_ARManager!.CalibrationState == ARCalibrationState.Calibrated);
    }

    static void LeaveRoom()
    {
        if (HasLive)
            PellomaCommBase.I.SetWorld(null);
    }

    [EventHandler(UILiveHeader.Event.ARScale)]
    void ChangeScale(float scale)
    {
        // Without AR only the handler learns of the scale.
        if (m_ARManager.Exists())
            m_ARManager.SetCalibrationScale(scale);
        m_ARHandler?.OnChangeARScale(scale);
    }

    /// <summary>The performers are never larger than life.</summary>
    void OnPinch(float difference)
    {
        // The step is proportional to the present scale: at 0.5 a difference of 0.2 gives 0.4, and
        // -0.2 gives 0.6. The result stays between 0.1 and 1.
        m_Scale = Math.Clamp(m_Scale - m_Scale * difference, SmallestScale, 1);
        ChangeScale(m_Scale);
    }

    [EventHandler(ReceiveEvent.IgnoreMaskFloor)]
    void IgnoreMaskFloor(bool isIgnored)
    {
        // Two games that begin and one that ends leave 1, so the floor stays hidden. A surplus
        // false can't push the count below 0.
        m_IgnoreMaskFloorCount = Math.Max(0, m_IgnoreMaskFloorCount + (isIgnored ? 1 : -1));
        if (m_MaskFloor.Exists())
            m_MaskFloor.ActiveSelf = ActiveMaskFloor;
    }

    [EventHandler(LiveTrack.Event.ChangeState)]
    void ChangeState(LiveStatus status)
    {
        if (status == LiveStatus.Play)
            m_ARShareController?.ResumeUI();
        else
            m_ARShareController?.PauseUI();
    }

    [EventHandler(UILiveState.Event.OnHideLive)]
    void OnHideLive(int status)
    {
        if ((LiveStatus)status is not (LiveStatus.After or LiveStatus.End))
            return;
        // The photo is kept first, because AROff leads to EndAR, which destroys the AR.
        m_ARShareController?.KeepPhoto();
        m_Dispatcher!.Dispatch(UILiveHeader.Event.AROff);
    }

    static void EnableLiveCamera(bool isEnabled)
    {
        if (LiveCameraManager.I is not { } cameras)
            return;
        cameras.Enabled = cameras.UserCamera.Enabled = cameras.MainCamera.Enabled = isEnabled;
    }

    protected override void _CreateARBefore(Transform parent)
    {
        ResourcesUtility.Instantiate(ARPlanePath, parent);
        m_MaskFloor = ResourcesUtility.Instantiate(MaskFloor, parent);
        // A game may have begun before the floor existed, so the count is applied here as well.
        m_MaskFloor.ActiveSelf = ActiveMaskFloor;
    }

    /// <summary>
    /// Starts with all 32 bits set and clears one for each unseen layer; a layer numbered 5 would
    /// clear 1 &lt;&lt; 5 and turn -1 into -33.
    /// </summary>
    protected override int GetMaskEnable() => Unseen.Aggregate(-1, (mask, layer) => mask & ~(1 << (int)layer));

    protected override void _CreateARAfter()
    {
        LiveCameraManager.I?.SetCamera(m_ARManager!.Camera);
        Report(true, ARCalibrationState.UnCalibrated);
        SetActiveEscape(true);
    }

    protected override void _OnCreateSuccessAfter() => m_ARHandler!.OnChangeARCalibrate(m_ARManager!.CalibrationState);

    protected override void _OnCreateFailedAfter() => SwitchOff();

    protected override void _OnCalibrate(Transform origin)
    {
        if (HasLive)
            PellomaCommBase.I.SetWorld(origin);
        m_Dispatcher!.Dispatch(Event.Object, true);
        // The next pinch goes on from the scale at calibration. Only X is read, so the origin is
        // taken to be scaled evenly.
        m_Scale = origin.LocalScale.X;
        m_Dispatcher.Dispatch(Event.Scale, m_Scale);
        m_ARHandler!.OnChangeARCalibrate(ARCalibrationState.Calibrated);
    }

    protected override void _DestroyARBefore()
    {
        // Undoes the camera setup: the AR camera is withdrawn, then the live's own cameras, off
        // since StartAR, are enabled again.
        LiveCameraManager.I?.SetCamera(null);
        EnableLiveCamera(true);
        Report(false, ARCalibrationState.UnCalibrated);
        if (m_MaskFloor.Exists())
            m_MaskFloor.ActiveSelf = false;
        SetActiveEscape(false);
    }

    void SetActiveEscape(bool isEnabled) => m_Dispatcher?.HandleBackKey(OnEscape, isEnabled);

    bool OnEscape()
    {
        SwitchOff();
        return true;
    }

    /// <summary>
    /// Goes through the dispatcher instead of calling EndAR, so that other listeners of the
    /// header's events hear of it too.
    /// </summary>
    void SwitchOff()
    {
        m_Dispatcher?.Dispatch(UILiveHeader.Event.AROff);
        m_Dispatcher?.Dispatch(UILiveHeader.Event.SwitchARMode, false);
    }
}

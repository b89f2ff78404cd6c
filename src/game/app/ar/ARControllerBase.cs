/*
 * Leads AR from the question for the camera to its teardown, with virtual hooks for derived
 * classes on the way. Initialize must come first, since Create uses its parent and dispatcher.
 * CreateAR runs CheckPermission, which ends in Create or in OnCreateFailed; after Create the
 * events of ARManager drive the calibration UI, the unlocking and the hooks. DestroyAR takes this
 * down so that CreateAR can run again, while Dispose also unbinds the dispatcher.
 * ARErrorDialogUtility chooses the dialog for a failure.
 */
using System.Collections;
using Quorix;
using Quorix.FutureEx;
using Quorix.Plugins;
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>Derive from it to bring a scene into the player's own room: it asks for the camera, starts and ends AR, and leads the player to a place for the scene.</summary>
public abstract class ARControllerBase : Component
{
    const string ARManagerPath = "Prefabs/ARManager";

    protected ARManager? m_ARManager;
    protected IDispatcher? m_Dispatcher;
    /// <summary>
    /// Nothing in this class takes the lock; it only releases one that a derived class has stored
    /// here, whichever way the start of AR ends.
    /// </summary>
    protected LockHandle? m_LockHandle;
    protected UIARCaribrate? m_UIARCaribrate;
    protected ARShareController? m_ARShareController;
    bool m_IsShare;
    Transform m_Parent;
    RunningTask? m_Permission;
    ISystemDialogContext? m_Question;

    public bool IsActiveShareDialog => m_ARShareController is { IsActiveShareDialog: true };

    /// <summary>Prepares AR. With `isShare` the player can take photos.</summary>
    public void Initialize(IDispatcher dispatcher, Transform parent, bool isShare)
    {
        m_Dispatcher = dispatcher;
        m_Parent = parent;
        m_IsShare = isShare;
        dispatcher.Bind(this);
        _Initialize();
    }

    protected virtual void _Initialize() { }

    protected virtual void _Dispose() { }

    /// <summary>Called when the game begins or stops asking the player for the camera.</summary>
    protected virtual void _OnAsk(bool isAsking) { }

    protected virtual void _OnCalibrate(Transform origin) { }

    protected virtual void _OnCreateSuccessAfter() { }

    protected virtual void _OnCreateFailedAfter() { }

    /// <summary>Layers that are seen once the scene has its place.</summary>
    protected virtual int GetMaskEnable() => ~(1 << (int)Layer.ARCaribrate);

    protected virtual void _CreateARBefore(Transform parent) { }

    protected virtual void _CreateARAfter() { }

    protected virtual void _DestroyARBefore() { }

    /// <summary>Starts AR. Does nothing while AR is starting or running.</summary>
    protected void CreateAR(Action? onSuccess = null)
    {
        // The task covers the time of asking, the manager the time from Create until LateDestroy
        // clears it.
        if (m_Permission is { IsRunning: true } || m_ARManager.Exists())
            return;
        m_Permission = Run(
            CheckPermission(
                () => Create(onSuccess),
                isExplained =>
                {
                    // No ARManager exists yet to raise these events, so both handlers are called
                    // by hand, in the order in which the manager raises them.
                    OnCreateFailed(false, isExplained);
                    OnCreateComplete();
                }
            )
        );
    }

    /// <summary>Withdraws the question for the camera when nobody needs the answer any more.</summary>
    protected void StopAsking()
    {
        if (m_Permission is not { IsRunning: true })
            return;
        // Stopped before the question is cancelled, so that its end can't carry the coroutine on
        // to RequestPermission.
        m_Permission.Stop();
        m_Question?.Cancel();
        Unlock();
        _OnAsk(false);
    }

    IEnumerator CheckPermission(Action onSuccess, Action<bool> onFailed)
    {
        if (UserPermissionUtility.HasPermission(UserAuthType.Camera))
        {
            onSuccess();
            yield break;
        }
        _OnAsk(true);
        var message = MessageDataManager.I.GetMessage(MessageId.CommonData.ARCameraUseDialogMessage);
        // True only the first time, when the explanation is shown in this very run. A refusal then
        // gets a short message; on later runs it is false, and a refusal brings the explanation
        // and the offer to open the settings.
        var isExplained = !SaveData.I.Permission.IsCameraExplained;
        if (isExplained)
        {
            // Saved before the dialog opens, so the explanation counts as given even when
            // StopAsking withdraws it.
            SaveData.I.Permission.SetIsCameraExplained(true);
            SaveData.I.Save();
            m_Question = UIManager.I.OpenSystemDialog("", message);
            yield return m_Question.WaitForCompletion();
        }
        var answer = UserPermissionUtility.RequestPermission(UserAuthType.Camera, "", message);
        // Only a successful answer can change this, so a request that fails counts as a refusal.
        var isGranted = false;
        answer.ObserveSuccess(granted => isGranted = granted);
        yield return answer.WaitForCompletion();
        _OnAsk(false);
        if (isGranted)
            onSuccess();
        else
            onFailed(isExplained);
    }

    void Create(Action? onSuccess)
    {
        var root = ResourcesUtility.Instantiate(ARManagerPath, m_Parent);
        _CreateARBefore(root.Transform);
        var manager = m_ARManager = root.Get<ARManager>()!;
        // Before calibration only the ARCaribrate layer is drawn, afterwards everything but it.
        // Were that layer number 3, the masks would be 8 and ~8.
        manager.SetCameraCullingMask(GetMaskEnable(), 1 << (int)Layer.ARCaribrate);
        // Subscribed in the same call that creates the manager, because it starts the session in
        // its first frame and raises success or failure from there.
        manager.OnCalibrate += OnCalibrate;
        manager.OnCreateSuccess += OnCreateSuccess;
        manager.OnCreateFailed += OnCreateFailed;
        manager.OnCreateComplete += OnCreateComplete;
        manager.OnChangeTrackable += OnChangeTrackable;
        if (m_IsShare)
        {
            m_ARShareController = root.Add<ARShareController>();
            m_ARShareController.Init(manager, m_Dispatcher!);
        }
        _CreateARAfter();
        // Tells that the objects exist and are wired, not that the session works: OnCreateSuccess
        // or OnCreateFailed is still to come.
        onSuccess?.Invoke();
    }

    /// <summary>Ends AR for good.</summary>
    public void Dispose(Action? onComplete = null)
    {
        // Without this, a permission granted later would still run Create after the disposal.
        StopAsking();
        _Dispose();
        m_Dispatcher?.Unbind(this);
        m_Dispatcher = null;
        DestroyAR(onComplete);
    }

    /// <summary>Ends AR; it may be created again.</summary>
    protected void DestroyAR(Action? onComplete = null) => Run(LateDestroy(onComplete));

    IEnumerator LateDestroy(Action? onComplete)
    {
        _DestroyARBefore();
        if (m_ARManager.Exists() && m_ARManager is { } manager)
        {
            // A second call meanwhile finds nothing left to end.
            m_ARManager = null;
            m_ARShareController = null;
            manager.SetARCameraUpdateFlag(false);
            // The manager lives on for a frame. An event in that time would reach handlers that
            // rely on m_ARManager, which is already null.
            manager.OnCalibrate -= OnCalibrate;
            manager.OnCreateSuccess -= OnCreateSuccess;
            manager.OnCreateFailed -= OnCreateFailed;
            manager.OnCreateComplete -= OnCreateComplete;
            manager.OnChangeTrackable -= OnChangeTrackable;
            yield return null;
            if (m_UIARCaribrate.Exists())
                m_UIARCaribrate.Object.Destroy();
            manager.Object.Destroy();
        }
        // Reached without a manager too, so onComplete runs even when there was nothing to end.
        // Such a call skips the frame's wait and can therefore complete before an earlier one that
        // is still waiting.
        Unlock();
        Clock.TargetFrameRate = SaveData.I.Option.GetFrameRate();
        onComplete?.Invoke();
    }

    void OnCreateSuccess()
    {
        m_UIARCaribrate = ResourcesUtility
            .Instantiate(UIARCaribrate.AssetPath, m_ARManager!.Transform)
            .GetInChildren<UIARCaribrate>()!;
        m_UIARCaribrate.Bind(m_Dispatcher!);
        // The manager keeps its camera off until now. Switching it on also resets an uncalibrated
        // scene to the state Calibrating.
        m_ARManager.SetEnable(true);
        _OnCreateSuccessAfter();
        Unlock();
    }

    void OnCreateFailed(bool isCameraPermission, bool isExplained)
    {
        Unlock();
        // A missing manager counts as unsupported, but that matters only when isCameraPermission
        // is true; a refused permission never reads it.
        ARErrorDialogUtility.ShowErrorDialog(isCameraPermission, isExplained, m_ARManager is not { IsSupported: true });
        _OnCreateFailedAfter();
    }

    void OnCreateComplete()
    {
        Unlock();
        // The UI is created in OnCreateSuccess, so after a failed start there is none and only the
        // unlocking has an effect.
        m_UIARCaribrate?.CreateComplete();
    }

    void OnChangeTrackable(int count)
    {
        // The count can fall back to 0, and then the UI returns to its first step.
        if (count < 1)
            m_UIARCaribrate?.ChangeStart();
        else
            m_UIARCaribrate?.ChangeCaribrate();
    }

    void OnCalibrate(Transform origin)
    {
        m_UIARCaribrate?.CompleteCaribrate();
        _OnCalibrate(origin);
        m_ARShareController?.OnCalibrate();
    }

    /// <summary>
    /// Arrives through the dispatcher that Initialize bound. It has no effect without a manager,
    /// and the manager ignores turns and moves until the scene has its place.
    /// </summary>
    [EventHandler(UIARCommon.Event.Turn)]
    void OnTurn(float degrees) => m_ARManager?.Turn(degrees);

    [EventHandler(UIARCommon.Event.Move)]
    void OnMove(Vector2 way) => m_ARManager?.Move(way);

    void Unlock()
    {
        // Several paths unlock in a row, such as success and then completion; clearing the field
        // makes the later calls do nothing.
        m_LockHandle?.Dispose();
        m_LockHandle = null;
    }
}

/// <summary>Dialogs that say why AR didn't start, and what the player can do.</summary>
public static class ARErrorDialogUtility
{
    public static void ShowErrorDialog(bool isCameraPermission, bool isExplained, bool isUnsupported)
    {
        string Message(MessageId.CommonData id) => MessageDataManager.I.GetMessage(id);
        // True means that the permission isn't the obstacle, so the text speaks of AR on the
        // device; the other two branches deal with a refused camera.
        if (isCameraPermission)
            UIManager.I.OpenOkDialog(
                "",
                Message(
                    isUnsupported
                        ? MessageId.CommonData.ARCameraUnsupportedErrorMessage
                        : MessageId.CommonData.ARCameraUninstalledErrorMessage
                )
            );
        else if (isExplained)
            UIManager.I.OpenSystemDialog("", Message(MessageId.CommonData.PermissionCameraErrorMessage));
        else
            UIManager
                .I.OpenSystemDialog("", Message(MessageId.CommonData.ARCameraUseDialogMessage))
                .ObserveComplete(() =>
                    UIManager
                        .I.OpenSystemConform("", Message(MessageId.CommonData.ARCameraOpenSettingsErrorMessage))
                        .ObserveSuccess(opens =>
                        {
                            if (opens)
                                UserPermissionUtility.OpenSettings();
                        })
                );
    }
}

/*
 * Joins a live's realtime game, runs it and takes it down again. Creation connects the session,
 * enters the room, lets a derived scene join voice chat and then has the service join, stopping at
 * the first failure. `OnCompleteCreateSceneImpl` reports that failure or starts the service, which
 * is updated each frame while `m_IsStarted` holds. `OnError` judges a breakdown by the shared
 * flags: before the start it only records it, during the game it closes the scene, and after
 * `m_IsOver` it ignores it. `OnDestroySceneImpl` undoes the setup, however far it got.
 */
using System.Collections;
using Brevant.Net;
using Brevant.Realtime;
using Brevant.Share;
using Brevant.Vantu;
using Quorix;
using Quorix.FutureEx;
using Quorix.Pelloma;
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>
/// The scene in which a player takes part in a realtime game. It lies over the live; the game itself is the parameter's service.
/// Derived scenes create their screens in the hooks.
/// </summary>
public abstract partial class RealtimeGameScene<T> : AppGameScene<T>
    where T : class, IRealtimeGameParam
{
    /// <summary>
    /// In seconds: the limit for restoring the rendering after a pause, the limit for entering the
    /// room, and the pause between closing the session and taking down the rest.
    /// </summary>
    const float RenderingTimeout = 30,
        RoomTimeout = 20,
        ClosingTime = 0.2f;

    SceneObject? m_Connection;
    /// <summary>
    /// `m_IsJoined` is set before the first step of joining and means that nothing has failed so
    /// far, not that the room has been entered.
    /// </summary>
    bool m_IsJoined,
        m_IsInitialized,
        m_IsStarted,
        m_IsOver;
    Exception? m_JoinError;
    ISystemDialogContext? m_ErrorDialog;
    AppearancePool? m_AppearancePool;

    /// <summary>
    /// Null until `OnCreateSceneImpl` makes it. The scene, `GameSync` and the service share this
    /// one.
    /// </summary>
    public IDispatcher Dispatcher { get; private set; }

    protected override string GetRequiredSceneName() => "RealtimeGame";

    protected override MainMixer.Snapshot GetSnapshot() => MainMixer.Snapshot.Live;

    public override FadeConfig GetFadeConfig() => FadeConfig.NONE;

    public override MultiTouchConfig GetMultiTouchInitConfig() => MultiTouchConfig.Enable;

    public override SceneTransitionConfig GetSceneTransitionConfig() =>
        new()
        {
            AssetPath = TransitionManager.Trainsition_Path + TransitionManager.Transition_Name_PellGatePink,
            AssetName = TransitionManager.Transition_Name_PellGatePink,
            Parent = UIManager.I.Transform,
            TipTransitionCategory = TipTransitionCategory.Live,
        };

    // What a derived scene does between the steps of joining.
    protected virtual IEnumerator OnPreConnect()
    {
        yield break;
    }

    /// <summary>Called when the room is there: here the scene joins voice chat.</summary>
    protected virtual IEnumerator OnPostConnect()
    {
        yield break;
    }

    /// <summary>
    /// Reached only when the service's `Join` has answered true.
    /// </summary>
    protected virtual IEnumerator OnPostJoinGame()
    {
        yield break;
    }

    /// <summary>
    /// Runs near the end of the teardown, when the service and `GameSync` are already closed, so an
    /// override can't use them any more.
    /// </summary>
    protected virtual IEnumerator OnDispose()
    {
        yield break;
    }

    /// <summary>Called when the player couldn't join, or leaves before the end: he then watches.</summary>
    protected virtual void OnLookOn() { }

    /// <summary>Called when the game has ended as it should.</summary>
    protected virtual void SuccessComplete() => Complete(null, null);

    protected override IEnumerator OnPrepareImpl(GameScene? previousScene)
    {
        yield break;
    }

    /// <summary>Stops early when something fails, with the reason in `m_JoinError`.</summary>
    protected override IEnumerator OnCreateSceneImpl()
    {
        Dispatcher = new EventDispatcher<EventHandlerAttribute>();
        Dispatcher.Bind(this);
        yield return OnPreConnect();
        yield return Effect.Abort().WaitForCompletion();
        Effect.Initialize(new GameSyncEffectLoader());
        GameSync.PreInitialize();
        GameSync.Install(new GameSyncResourceLoader());
        GameSync.Install(new GameSyncSoundPlayer(SoundManager.I));
        GameSync.Install(Dispatcher);
        yield return AppearanceSetup().WaitForCompletion();

        // Must be true before the first step, because `Join` waits only as long as it holds.
        m_IsJoined = true;
        yield return Join(JoinVantu());
        if (m_IsJoined)
            yield return Join(GameSyncHost.OnInitialized);
        if (m_IsJoined)
            yield return OnPostConnect();
        // Checked again, since the room can break down while `OnPostConnect` runs.
        if (!m_IsJoined)
            yield break;

        Param!.Service.Initialize(Dispatcher);
        m_IsInitialized = true;
        // `CanTalk` is read only now: it needs the voice session that `OnPostConnect` may have
        // connected.
        var joining = Param.Service.Join(CanTalk);
        // Comes before the wait, so the player gets the explanation while the service is still
        // joining.
        CheckVoiceChat();
        yield return Join(joining);
        if (m_IsJoined)
            yield return OnPostJoinGame();
    }

    /// <summary>Ends at once when the room breaks down, also if it did so before this step.</summary>
    IEnumerator Join(IFuture<bool> step)
    {
        yield return WaitFor.Until(() => !m_IsJoined || step.Completed);
        if (m_IsJoined)
        {
            // Only when the step itself ended the wait. After a breakdown `OnError` has stored the
            // reason already, and the step may have no value yet.
            m_IsJoined = step.Value;
            m_JoinError = step.Error;
        }
    }

    IFuture<bool[]> AppearanceSetup()
    {
        m_AppearancePool = new AppearancePool(new SceneObject("Appearance").Transform);
        return m_AppearancePool.Setup();
    }

    async IFuture<bool> JoinVantu()
    {
        // Kept in a field from the start, so the teardown can destroy it even if connecting fails
        // halfway.
        m_Connection = new SceneObject(nameof(GuestMultiPathVantuSession));
        var authInfos = await RequestVantuConnectionParam(useGlobalErrorHandling: true);
        var session = await MultiPathVantuSession.Connect<GuestMultiPathVantuSession>(
            Param!.LiveId,
            authInfos,
            Role.User
        );
        // Requests during the game go without the global error handling, so a refusal then reaches
        // the session and not the player.
        session.RequestConnectionList += _ => RequestVantuConnectionParam(useGlobalErrorHandling: false);
        GameSync.Install(session);
        // The performer may have left the room by now.
        var join = GameSync.JoinInstanceRoom(session.InstanceRoomId ?? "").Timeout(RoomTimeout);
        // A session error fails the join at once; otherwise the scene would wait out the 20
        // seconds of `RoomTimeout`.
        session.OnError += join.Fail;
        try
        {
            await join;
        }
        finally
        {
            session.OnError -= join.Fail;
        }
        // From here on an error no longer concerns the finished join but the scene as a whole.
        session.OnError += OnError;
        return join.Value;
    }

    /// <summary>With `useGlobalErrorHandling` the player reads why he is refused, before the answer fails.</summary>
    IFuture<VantuAuthInfo[]> RequestVantuConnectionParam(bool useGlobalErrorHandling)
    {
        var api = new LiveAuthRoomApi { Param = { LiveId = Param!.LiveId } };
        if (!useGlobalErrorHandling)
            return OwnRequest.Send(api).Concat(response => response.AuthInfos);
        // The failure callback brings no reason. `OperationCanceledException` marks a refusal that
        // the player has already read, and `JoinFail` closes without a second dialog for it.
        var answer = new Future<VantuAuthInfo[]>();
        NetworkManager.I.Request(
            api,
            response => answer.Success(response.AuthInfos),
            () => answer.Fail(new OperationCanceledException())
        );
        return answer;
    }

    protected override void OnCompleteCreateSceneImpl()
    {
        if (!m_IsJoined)
        {
            JoinFail();
            return;
        }
        try
        {
            var playing = Param!.Service.Start();
            SetupCustomRendering();
            // Set after `Start` has returned, so no frame updates a game that hasn't begun, and
            // before `Observe`, so an error reported there is shown and not just recorded.
            m_IsStarted = true;
            ShowCallControls();
            playing.Observe(
                (_, error) =>
                {
                    m_LeaveQuestion?.Cancel();
                    // After `Leave` the scene is already closing, and completing it again here
                    // would be a second end.
                    if (m_IsOver)
                        return;
                    if (error is not null)
                    {
                        OnError(error);
                        return;
                    }
                    // Stops the updates; with `m_IsOver` set, a host that then closes the room
                    // causes no error dialog.
                    m_IsStarted = false;
                    m_IsOver = true;
                    SuccessComplete();
                }
            );
        }
        catch (Exception error)
        {
            OnError(error);
        }
    }

    /// <summary>
    /// Chooses how to close by the type of the stored error. An error of no known type, or a step
    /// that answered false without one, comes down to the general join code.
    /// </summary>
    void JoinFail()
    {
        OnLookOn();
        // The player has read why he was refused.
        if (m_JoinError is OperationCanceledException)
            Complete(null, null);
        else if (m_JoinError is FutureManager.TimeoutException)
            Fail(ErrorCode.SYNC_REALTIME_SERVICE_JOIN);
        else if (VantuSyncException.TryWrap(m_JoinError, out var known))
            Fail((ErrorCode)known.ErrorCode, (ErrorCode)known.BaseErrorCode);
        else
            Fail(ErrorCode.SYNC_JOIN_FAIL_UNKNOWN);
    }

    /// <summary>Called when the room or the game has broken down. After the game's end the host may leave first.</summary>
    void OnError(Exception error)
    {
        // Only the first failure counts: one breakdown can be reported by both the session and the
        // service.
        if (m_ErrorDialog is not null || m_IsOver)
            return;
        AppLog.Live.Error("{0}", error);
        if (!m_IsStarted)
        {
            // Releases the `Join` that is waiting; the dialog comes later, from `JoinFail`.
            m_IsJoined = false;
            m_JoinError = error;
            return;
        }
        // `m_IsStarted` stays true, so the service goes on getting its updates and can deal with
        // the loss.
        if (Param!.Service.IsDisconnectInterrupt)
            return;
        m_IsStarted = false;
        var known = GameSyncException.Wrap(error);
        Fail((ErrorCode)known.ErrorCode, (ErrorCode)known.BaseErrorCode);
    }

    /// <summary>
    /// Keeps the dialog in `m_ErrorDialog`, which blocks further errors and lets the teardown wait
    /// for it.
    /// </summary>
    void Fail(ErrorCode code, ErrorCode baseCode = ErrorCode.SYNC_VANTU_UNKNOWN)
    {
        m_LeaveQuestion?.Cancel();
        m_ErrorDialog = UIManager.I.OpenErrorDialog(code, baseCode);
        Complete(null, null);
    }

    protected override void OnUpdateImpl()
    {
        if (m_IsStarted)
            Param!.Service.Update();
    }

    protected override void OnLateUpdateImpl()
    {
        if (m_IsStarted)
            Param!.Service.LateUpdate();
    }

    /// <summary>
    /// The custom rendering is given up during a pause; `OnResumeSceneImpl` sets it up anew.
    /// </summary>
    protected override void OnCompletePauseSceneImpl() => DisposeCustomRendering();

    protected override IEnumerator OnResumeSceneImpl()
    {
        SetupCustomRendering();
        yield return SetupSceneRenderingSetting(RenderingTimeout);
    }

    protected override IEnumerator OnDestroySceneImpl()
    {
        // Comes first, so that the teardown below raises no more events in this scene.
        Dispatcher.Unbind(this);
        m_CallControls?.Destroy();
        GameSync.SessionClose(end: false);
        yield return WaitFor.Seconds(ClosingTime);
        yield return Effect.Abort().WaitForCompletion();
        // A join that failed earlier never initialized the service, so there is nothing to
        // dispose.
        if (m_IsInitialized)
            Param!.Service.Dispose();
        GameSync.End();
        m_Connection?.Destroy();
        // Takes back the voice chat snapshot that `JoinVoiceChat` may have set.
        SoundManager.I.ChangeSnapshot(GetSnapshot(), 1);
        DisposeCustomRendering();
        m_AppearancePool?.Dispose();
        yield return OnDispose();
        // Waited for last: everything is released by then, however long the player leaves the
        // dialog open.
        if (m_ErrorDialog is not null)
            yield return m_ErrorDialog.WaitForCompletion();
    }
}

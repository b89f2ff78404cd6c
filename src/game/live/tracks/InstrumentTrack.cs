/*
 * Holds one stage object, which a sync may swap for another. OnSync starts the appearance effect,
 * swaps the object if ObjID differs, replays cached data to the parts and starts the task that
 * makes a new object visible. The object hands its parts to Bind, where InstrumentTrackUtility
 * finds a player for each. The transform and grab players last as long as the track and are set up
 * again for a new object, while the part players go with the old one.
 */
using System.Collections;
using Brevant.Share;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>A stage object that appears and disappears with an effect. Performers can hold it, and the live can change its parts, such as texts.</summary>
public class InstrumentTrack : TrackBase<InstrumentTrackInfo>, IRequireDispatcher, ICustomDataHandler
{
    TransformTrackPlayer m_Player;
    GrabTrackPlayer m_GrabPlayer;
    List<TrackPlayer> m_ExtendPlayers = [];
    /// <summary>
    /// Stays set after the task has ended, so the show runs once for each object; UpdateObject
    /// clears it at a swap.
    /// </summary>
    RunningTask? m_ShowCoroutine;
    int m_TransitionCount;
    IAppearanceContext? m_PlayingAppearance;
    ITrackObject? m_Object;
    InstrumentState m_CurrentInstrumentState;
    bool m_SkipApplyExtendMediaDataCache;

    public IDispatcher? Dispatcher { get; set; }
    /// <summary>
    /// Only an object that isn't culled and has no instance yet counts as loading. A track without
    /// an object doesn't hold anyone up.
    /// </summary>
    public override bool IsLoading => m_Object is { IsCulled: false, HasInstance: false };

    public void SetDispatcher(IDispatcher? dispatcher) => Dispatcher = dispatcher;

    protected override void OnInitialize(InstrumentTrackInfo info)
    {
        m_Player = Manage(AddPlayer<TransformTrackPlayer>(info));
        m_GrabPlayer = Manage(AddPlayer<GrabTrackPlayer>(info));
        m_GrabPlayer.SetUp(Dispatcher);
        // collects what comes before there is a player for it
        PreRegisterDataReceiver<InstrumentSequenceEventData>();
        if (string.IsNullOrEmpty(info.ObjID))
            return;
        Create(info);
        var place = m_Object!.Transform;
        // Missing values mean the origin, no rotation and full size. Scale can't fall back to
        // default as the position does, since a zero scale would make the object vanish.
        place.Position = info.InitialPosition?.ToVector3() ?? default;
        place.Rotation = info.InitialRotation?.ToQuaternion() ?? Quaternion.Identity;
        place.Scale = info.InitialScale?.ToVector3() ?? Vector3.One;
        place.Apply();
    }

    protected override void OnSync(InstrumentTrackInfo info)
    {
        // One of the thing's parts may have ended the track.
        if (Comm is null)
            return;
        // Comes before the show task is started, so that ShowProcess finds the effect running and
        // can wait for it.
        PlayAppearance(info);
        UpdateObject(info);
        if (m_Object is null)
            return;
        ApplyExtendMediaDataCache();
        if (!m_Object.IsVisible && m_ShowCoroutine is null)
            m_ShowCoroutine = Run(ShowProcess(info));
    }

    protected override void OnForceSync(long tick, InstrumentTrackInfo info)
    {
        AbortAppearance();
        // While this is set, a sync or a Bind within the base call leaves the cache alone;
        // OnPostForceSync applies it instead.
        m_SkipApplyExtendMediaDataCache = true;
        try
        {
            base.OnForceSync(tick, info);
        }
        finally
        {
            // Reset even if the base call throws, or the cache would be ignored from then on.
            m_SkipApplyExtendMediaDataCache = false;
        }
    }

    protected override void OnPostForceSync(long tick, InstrumentTrackInfo info) => ApplyExtendMediaDataCache();

    protected override void OnDispose()
    {
        // Each Out that is still open gets its In, or the stage would stay covered after the track
        // has gone.
        for (; m_TransitionCount > 0; m_TransitionCount--)
            Dispatcher?.Dispatch(LiveTransition.ReceivedEvent.In, new LiveTransition.TransitionParam());
        AbortAppearance();
        UnbindPlayers();
        m_ShowCoroutine?.Stop();
        m_Object = null;
    }

    /// <summary>Searches for the object's parts again.</summary>
    public void ReBindPlayers()
    {
        // The old players must go first: Bind replaces the list and would leave them undisposed.
        UnbindPlayers();
        m_Object?.SetHandler(this);
    }

    void ICustomDataHandler.Bind(List<IInstrumentCustomData> parts)
    {
        m_ExtendPlayers = InstrumentTrackUtility.BindPlayers(this, parts);
        // A part may be bound after the sync that dispatched the cache, so it is dispatched again
        // now that there is a player for it.
        ApplyExtendMediaDataCache();
    }

    internal T AddExtendPlayer<T>()
        where T : TrackPlayer, new() => AddPlayer<T>(Info);

    void UnbindPlayers()
    {
        m_ExtendPlayers.ForEach(player => player.Dispose());
        m_ExtendPlayers.Clear();
    }

    /// <summary>
    /// Needs an ObjID that isn't empty, which the callers check. Manage ties the object to the
    /// track, so UpdateObject has to call Unmanage before it lets go of it.
    /// </summary>
    void Create(InstrumentTrackInfo info)
    {
        m_Object = Manage(Comm!.Objects!.Get(info.ObjID, Transform));
        m_Object.SetTrackId(info.TrackID);
        m_Object.SetFlag(info.Flag);
        m_Object.SetHandler(this);
        m_Player.Setup(m_Object.Transform);
        m_GrabPlayer.SetUp(m_Object);
    }

    void UpdateObject(InstrumentTrackInfo info)
    {
        if (m_Object?.Id != info.ObjID)
        {
            Unmanage(m_Object);
            m_Object = null;
            // The task waits on the old object; stopped and forgotten, it makes room for a new one
            // in OnSync.
            m_ShowCoroutine?.Stop();
            m_ShowCoroutine = null;
            UnbindPlayers();
            if (string.IsNullOrEmpty(info.ObjID))
                return;
            Create(info);
        }
        m_Object?.SetFlag(info.Flag);
    }

    void PlayAppearance(InstrumentTrackInfo info)
    {
        // While an effect runs, a sync with the same state leaves it alone. A different one
        // replaces it: Disappearance during a running Appearance aborts that and starts its own.
        if (
            m_Object is not { IsCulled: false }
            || info is not { StateInfo: { } state, Appearance: { } look }
            || state.State is not (InstrumentState.Appearance or InstrumentState.Disappearance)
            || m_PlayingAppearance is not null && state.State == m_CurrentInstrumentState
        )
            return;
        AbortAppearance();
        m_CurrentInstrumentState = state.State;
        var isIn = state.State == InstrumentState.Appearance;
        // An earlier disappearance may have deactivated the object.
        if (isIn)
            Object.ActiveSelf = true;
        // The effect is told how long ago its state began: with a state of tick 5000 and the
        // timeline at 6200 it gets 1200.
        var context = m_PlayingAppearance = SyncAppearance.GetContext(look.Appearance, isIn);
        context
            .Play(SyncAppearance.GetParam(info, Object, Timeline.Tick - state.Tick))
            .Observe(
                (_, _) =>
                {
                    // An aborted effect may report its end when the next has already begun, and
                    // must not clear that one.
                    if (m_PlayingAppearance == context)
                        m_PlayingAppearance = null;
                }
            );
        // Where there is no effect, `Play` has moved the track, and the thing with it: it goes back to its place.
        m_Object.Transform.Apply();
    }

    void AbortAppearance()
    {
        m_PlayingAppearance?.Abort();
        m_PlayingAppearance = null;
    }

    /// <summary>Restores the object's state from before the viewer joined.</summary>
    void ApplyExtendMediaDataCache()
    {
        if (m_SkipApplyExtendMediaDataCache || Info.ExtendMediaDataCache is not { } cache)
            return;
        foreach (var data in cache)
            Timeline.Dispatch(data);
        foreach (var player in m_ExtendPlayers)
            player.Update();
    }

    /// <summary>Shows the change behind a cover, if the track wants one.</summary>
    IEnumerator ShowProcess(InstrumentTrackInfo info)
    {
        if (info.WithTransition)
        {
            // Counted before the wait, so that a dispose while the cover closes still sends the
            // In.
            m_TransitionCount++;
            yield return Transit(LiveTransition.ReceivedEvent.Out);
        }
        // During an effect this waits for the first transform data; without one, or once it has
        // ended, the task goes on.
        yield return WaitFor.While(() => m_PlayingAppearance is not null && !m_Player.HasData);
        m_Object!.SetVisible(true);
        // Also ends when the object is culled or gone, as waiting for its instance could then last
        // forever.
        yield return WaitFor.Until(() => m_Object is not { HasInstance: false, IsCulled: false });
        if (!info.WithTransition)
            yield break;
        // Counted down before In is sent, so a dispose during that wait doesn't send a second one.
        m_TransitionCount--;
        yield return Transit(LiveTransition.ReceivedEvent.In);
    }

    IWait Transit(LiveTransition.ReceivedEvent way) =>
        WaitFor.Callback(done =>
            Dispatcher?.Dispatch(way, new LiveTransition.TransitionParam(LiveTransition.TransitionType.Normal, done))
        );
}

/*
 * Loads an on-air badge under m_root and drives its animator by the events of the live. Init binds
 * the dispatcher before it loads, so events can come while m_animator is still null; the animation
 * calls are skipped until then. Two switches hide the badge separately: Object for the state of
 * the live, m_root for a film.
 */
using Quorix;
using Quorix.FutureEx;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>Shows that the live is on air, and whether the performer is talking.</summary>
public class UILiveOnAir : Component
{
    const string OnAirPath = "Live/UI/OnAir/ui_common_onair";
    static readonly NameId IsTalk = "IsTalk",
        OnAir = "OnAir";

    public enum ReceiveEvent
    {
        OnSetActive = 0,
    }

    Box m_root;
    Animator? m_animator;

    public IFuture Init(IDispatcher dispatcher)
    {
        dispatcher.Bind(this);
        return ResourceManager
            .I.Instantiate<SceneObject>(OnAirPath, m_root)
            .ObserveSuccess(badge => m_animator = badge.Get<Animator>());
    }

    [EventHandler(ReceiveEvent.OnSetActive)]
    void OnSetActive(bool isActive) => Object.ActiveSelf = isActive;

    [EventHandler(LiveScene.Event.StartLive)]
    void OnStartLive(bool isLive)
    {
        if (isLive && m_animator.Exists())
            m_animator.Play(OnAir);
    }

    [EventHandler(LiveTrack.Event.Talking)]
    void UpdateTalking(bool isTalking)
    {
        // A talking event shows the badge again, even one with false.
        OnSetActive(true);
        if (m_animator.Exists())
            m_animator.SetBool(IsTalk, isTalking);
    }

    [EventHandler(LiveTrack.Event.ChangeState)]
    void OnChangeState(LiveStatus state)
    {
        if (state is LiveStatus.After or LiveStatus.End)
            OnSetActive(false);
    }

    [EventHandler(MovieTrack.Event.Play)]
    void OnPlayMovie() => m_root.Object.ActiveSelf = false;

    [EventHandler(MovieTrack.Event.Stop)]
    void OnStopMovie()
    {
        // An active root means that no film has hidden it, so the animation isn't started over.
        if (m_root.Object.ActiveSelf)
            return;
        m_root.Object.ActiveSelf = true;
        // Without a valid PellomaCommBase, false goes in and nothing plays.
        OnStartLive(PellomaCommBase.IsValid() && PellomaCommBase.I.IsRealtimeLive);
    }
}

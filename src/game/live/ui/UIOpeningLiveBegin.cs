/*
 * Plays an introduction over the closed gate and holds the recording until it is over. Setup
 * starts loading the film; ShowOpeningLiveUI pauses the recording and plays the film, or a sign if
 * the film has not loaded. The skip button, the film's end and the sign's end lead to Finish,
 * which resumes the recording, opens the gate and sends End. The leaving motion then destroys the
 * object.
 */
using System.Globalization;
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.Pelloma.CDN;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>Before a new user's first live: a film, or a sign for whoever can't load it. Until its end the gate stays closed, and the recording waits.</summary>
public class UIOpeningLiveBegin : Component
{
    public const string AssetPath = "UI/UIOpeningLiveBegin";
    const string FilmName = "openinglive.mp4";

    public enum Event
    {
        End = 0,
    }

    SceneObject m_Root;
    WebVideoPlayer m_WebVideoPlayer;
    AudioSource m_Sound;
    Animator m_Animator;
    AnimEventReceiver m_Receiver;
    Button m_SkipButton;

    [NonSerialized]
    IDispatcher? m_Dispatcher;

    [NonSerialized]
    IFuture<VideoPlayer> m_Film;

    [NonSerialized]
    IArchiveController? m_Recording;

    public static IFuture<UIOpeningLiveBegin> Create(Transform parent) =>
        UIManager.I.CreateUI<UIOpeningLiveBegin>(AssetPath, parent);

    /// <summary>Completes when the film can begin; fails when it can't be had.</summary>
    public IFuture Setup(IDispatcher dispatcher)
    {
        m_Dispatcher = dispatcher;
        dispatcher.Bind(this);
        m_Receiver.SetTrigger(OnMotion);
        m_SkipButton.Clicked += Finish;
        m_Root.ActiveSelf = false;
        m_WebVideoPlayer.Setup(m_Sound);
        // It is fetched anew from hour to hour.
        var version = int.Parse(DateTime.Now.ToString("yyMMddhh", CultureInfo.InvariantCulture));
        m_Film = m_WebVideoPlayer.Prepare(new Movie { Name = FilmName, Version = version }, isNeeded: false);
        m_Film.ObserveSuccess(player => player.Ended += Finish);
        return m_Film;
    }

    [EventHandler(LiveController.Event.BindArchiveController)]
    void OnBindArchiveController(IArchiveController recording) => m_Recording = recording;

    [EventHandler(LiveScene.Event.ShowOpeningLiveUI)]
    void OnShowOpeningLiveUI()
    {
        // Null until BindArchiveController has come, so there may be nothing to pause.
        m_Recording?.Pause();
        m_Dispatcher!.Dispatch(
            LiveTransition.ReceivedEvent.Out,
            new LiveTransition.TransitionParam { Type = LiveTransition.TransitionType.PellGate }
        );
        m_Root.ActiveSelf = true;
        // A film that is still loading counts as missing: the sign plays, and a later success does
        // not start the film.
        m_Animator.Play(m_Film.Succeeded ? "Film" : "Announce");
        if (m_Film.Succeeded)
            m_WebVideoPlayer.ImmidiatePlay();
    }

    void OnMotion(string name)
    {
        if (name == "announced")
            Finish();
        if (name == "gone")
            Object.Destroy();
    }

    void Finish()
    {
        // Keeps a further click from running Finish again during the leaving motion.
        m_SkipButton.Interactable = false;
        m_WebVideoPlayer.RequestStop();
        m_Recording?.Resume();
        m_Dispatcher!.Dispatch(LiveTransition.ReceivedEvent.In, new LiveTransition.TransitionParam());
        // UIOpeningLive lights its first channel on this.
        m_Dispatcher.Dispatch(Event.End);
        m_Animator.Play("Leave");
    }
}

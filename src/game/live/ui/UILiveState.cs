/*
 * Puts a cover with a picture and two lines of text over the stage and takes it away when the
 * live's status becomes Play. LiveTrack's ChangeState event drives it: OnChangedLiveState leads to
 * ShowLive or HideLive, behind the gate of LiveTransition when Play begins or ends. For a show
 * with an opening film, a second path keeps the gate closed from BeginWaitOpMovie until
 * EndWaitOpMovie, which a film event or a time-out calls. Initialize must come first, as both
 * paths use the dispatcher it stores.
 */
using System.Collections;
using Quorix;
using Quorix.FutureEx;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>Covers the stage before the show and after it, and says which of the two it is. A show that opens with a film stays covered until that runs.</summary>
public class UILiveState : Component, IPointerDown
{
    public const string AssetPath = "UI/Common/UILiveState";
    const string ArchiveId = "_Archive",
        BgImagePath = "Textures/Live/Common/live_bg_base",
        CharaImageFormat = "Textures/Live/Common/live_bg_chr_{0:D2}",
        MainTextFormat = "LiveSatusMain_{0:D2}",
        SubTextFormat = "LiveSatusSub_{0:D2}";
    const float Declination = 0.142f,
        WaitOpMovieTimeout = 5;

    /// <summary>Payload: the new status as a number.</summary>
    public enum Event
    {
        OnShowLive = 0,
        OnHideLive = 1,
    }

    SceneObject m_rootObject;
    Picture m_bgImage;
    Picture m_charaImage;
    Text m_mainText;
    Text m_subText;
    IDispatcher? m_dispatcher;
    LiveStatus m_CurrentState;
    MediaPlayerEventObserver? m_ForceSyncObserver;
    /// <summary>
    /// With both film flags false, the wait has not begun. With only the first true, the gate is
    /// closed for the film. With only the second true, the wait is over, and a later Play does not
    /// close the gate again.
    /// </summary>
    bool m_BeginWaitOpMovie,
        m_EndWaitOpMovie,
        m_HasOpeningMovie,
        m_IsCovered;
    Tween? m_WaitOpMovieTimeoutTween;

    static bool IsRealtime => PellomaCommBase.IsValid() && PellomaCommBase.I.IsRealtimeLive;

    /// <summary>`hasOpeningMovie`: the show begins with a film.</summary>
    public IEnumerator Initialize(int pellomaId, IDispatcher dispatcher, bool hasOpeningMovie = false)
    {
        m_dispatcher = dispatcher;
        m_HasOpeningMovie = hasOpeningMovie;
        dispatcher.Bind(this);
        MultiTouchBlockObject.Observe(m_rootObject);
        // The tilt of the texts follows the screen's shape: at 1920 by 1080 the slope is 0.142 *
        // 1080 / 1920, about 0.08, which gives some 4.6 degrees.
        var angle = MathF.Atan(Declination * Screen.Height / Screen.Width) * 180 / MathF.PI;
        m_mainText.Transform.LocalAngles = m_subText.Transform.LocalAngles = new Vector3(0, 0, angle);
        var ground = Load(BgImagePath, m_bgImage);
        var performer = Load(string.Format(CharaImageFormat, pellomaId), m_charaImage);
        m_mainText.Value = MessageDataManager.I.GetMessage(MessageId.LiveData.LiveSatusMain_01);
        m_subText.Value = MessageDataManager.I.GetMessage(MessageId.LiveData.LiveSatusSub_01);
        yield return ground.WaitForCompletion();
        yield return performer.WaitForCompletion();
    }

    protected override void OnDestroyed() => m_WaitOpMovieTimeoutTween?.Kill();

    static IFuture Load(string path, Picture image) =>
        ResourceManager.I.Load<Texture>(path).AddOwner(image).ObserveSuccess(texture => image.Texture = texture);

    [EventHandler(LiveTrack.Event.ChangeState)]
    void OnChangedLiveState(LiveStatus state)
    {
        // The field starts at the enum's zero value, so a first event with that status changes
        // nothing, and the texts from Initialize stay.
        if (state == m_CurrentState)
            return;
        if (state == LiveStatus.Play)
            OnChangePlay();
        else
            OnChangeNotPlay(m_CurrentState, state);
        m_CurrentState = state;
    }

    void OnChangePlay()
    {
        Cover(() => ShowLive(LiveStatus.Play));
        BeginWaitOpMovie();
        // The observer is for recordings alone and is added once, however often Play returns; a
        // second one would handle each jump twice.
        if (!PellomaCommBase.IsValid() || IsRealtime || m_ForceSyncObserver is not null)
            return;
        m_ForceSyncObserver = new ForceSyncObserver(OnPreForceSync, OnForceSync);
        PellomaCommBase.I.Observer.AddPlayerObserver(m_ForceSyncObserver);
    }

    void OnChangeNotPlay(LiveStatus before, LiveStatus next)
    {
        SetStateText(next);
        // Leaving Play goes through the gate, so the cover appears unseen; between other statuses
        // it is set at once.
        if (before == LiveStatus.Play)
            Cover(() => HideLive(next));
        else
            HideLive(next);
    }

    void Cover(Action onCovered) =>
        m_dispatcher!.Dispatch(
            LiveTransition.ReceivedEvent.OutIn,
            new LiveTransition.TransitionOutInParam(LiveTransition.TransitionType.PellGate, onCovered)
        );

    void ShowLive(LiveStatus next)
    {
        m_rootObject.ActiveSelf = false;
        SetStateText(next);
        m_dispatcher!.Dispatch(Event.OnShowLive, (int)next);
        // The camera buttons come back only if HideLive took them away; a first Play without it
        // leaves them as they are.
        if (m_IsCovered)
            ShowCameras(true);
        m_IsCovered = false;
    }

    void HideLive(LiveStatus next)
    {
        // When this runs from the transition, the screen may have gone in the meantime.
        if (!m_rootObject.Exists())
            return;
        m_rootObject.ActiveSelf = true;
        m_dispatcher!.Dispatch(Event.OnHideLive, (int)next);
        m_IsCovered = true;
        ShowCameras(false);
    }

    /// <summary>While the stage is covered there is nothing to see from elsewhere: the buttons of other cameras go.</summary>
    void ShowCameras(bool isShown)
    {
        m_dispatcher!.Dispatch(UILiveHeader.ReceivedEvent.SetActiveARButton, isShown);
        m_dispatcher.Dispatch(UILiveHeader.ReceivedEvent.SetActiveTVButton, isShown);
    }

    void SetStateText(LiveStatus state)
    {
        // End has no text of its own: that of the status before remains.
        if (state == LiveStatus.End)
            return;
        // Without PellomaCommBase this counts as a recording too. A status with the number 3 gives
        // LiveSatusMain_03, and with the ending LiveSatusMain_03_Archive.
        var end = state == LiveStatus.After && !IsRealtime ? ArchiveId : "";
        m_mainText.Value = MessageDataManager.I.GetMessage(string.Format(MainTextFormat, (int)state) + end);
        m_subText.Value = MessageDataManager.I.GetMessage(string.Format(SubTextFormat, (int)state) + end);
    }

    /// <summary>Covers the stage until the opening film plays, or until a time-out.</summary>
    void BeginWaitOpMovie()
    {
        if (!m_HasOpeningMovie)
            return;
        if (!m_BeginWaitOpMovie && !m_EndWaitOpMovie)
        {
            m_dispatcher!.Dispatch(
                LiveTransition.ReceivedEvent.Out,
                new LiveTransition.TransitionParam(LiveTransition.TransitionType.PellGate, null)
            );
            m_BeginWaitOpMovie = true;
        }
        // Each call starts the time-out afresh, even when the gate stays as it is.
        m_WaitOpMovieTimeoutTween?.Kill();
        m_WaitOpMovieTimeoutTween = Tween.Call(WaitOpMovieTimeout, EndWaitOpMovie, this, inRealTime: true);
    }

    void EndWaitOpMovie()
    {
        m_WaitOpMovieTimeoutTween?.Kill();
        // The film's start, its stop and the time-out all end here; only the first of them finds
        // the flag set and opens the gate.
        if (m_BeginWaitOpMovie && !m_EndWaitOpMovie)
            m_dispatcher!.Dispatch(LiveTransition.ReceivedEvent.In, new LiveTransition.TransitionParam());
        m_BeginWaitOpMovie = false;
        m_EndWaitOpMovie = true;
    }

    /// <summary>A jump to before the beginning shows the film again.</summary>
    void OnPreForceSync(long tick)
    {
        // Without this reset BeginWaitOpMovie would only restart the timer after the jump, and the
        // gate would stay open.
        if (tick < 0)
            m_EndWaitOpMovie = false;
    }

    void OnForceSync(long tick)
    {
        if (tick < 0)
            BeginWaitOpMovie();
    }

    [EventHandler(MovieTrack.Event.Play)]
    void OnPlayMovie() => EndWaitOpMovie();

    [EventHandler(MovieTrack.Event.Stop)]
    void OnStopMovie() => EndWaitOpMovie();

    public void OnPointerDown(Pointer pointer) =>
        m_dispatcher?.Dispatch(UILiveArchiveController.ReceiveEvent.ToggleOpen);
}

using Brevant.Live.Service;
using Quorix.FutureEx;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>Plays films over the live, in step with its time. The stage stays covered until a film begins.</summary>
public class MovieTrack : TrackBase<MovieTrackInfo>, IRequireDispatcher
{
    /// <summary>Shorter delays aren't worth a jump.</summary>
    const long LeastSeek = 1000;

    /// <summary>Seconds after which a film that doesn't come keeps nobody from the stage.</summary>
    const float Patience = 8;

    /// <summary>Seconds for which a film of the old form stays after its end: nobody stops it.</summary>
    const float Outro = 3;

    IDispatcher? m_dispatcher;
    UILiveMovie? m_movie;
    VideoPlayerContext? m_ctx;
    int m_transitionCount;
    bool m_isPlaying;

    public enum Event
    {
        Play = 0,
        Stop = 1,
    }

    /// <summary>A film of the old form plays as soon as it is named.</summary>
    static MovieState StateOf(MovieTrackInfo info) =>
        !IsOld(info) ? info.Status
        : string.IsNullOrEmpty(info.ID) ? MovieState.Stop
        : MovieState.Playing;

    static bool IsOld(MovieTrackInfo info) => info.Version == 0;

    public void SetDispatcher(IDispatcher? dispatcher) => m_dispatcher = dispatcher;

    protected override void OnInitialize(MovieTrackInfo info)
    {
        UIManager
            .I.CreateUI<UILiveMovie>(UILiveMovie.AssetPath, Transform)
            .ObserveSuccess(movie =>
            {
                m_movie = movie;
                movie.Setup();
                OnSync(Info);
            })
            .ObserveFail(_ => Uncover());
        if (StateOf(info) != MovieState.Stop)
            Cover();
    }

    protected override void OnForceSync(long tick, MovieTrackInfo info) => OnSync(info);

    protected override void OnSync(MovieTrackInfo info)
    {
        if (m_movie is null)
            return;
        switch (StateOf(info))
        {
            case MovieState.Prepare:
                m_ctx?.Stop();
                break;
            case MovieState.Playing:
                m_isPlaying = true;
                m_dispatcher?.Dispatch(Event.Play);
                // Only the newest comment lies over the film.
                m_dispatcher?.Dispatch(UILiveChat.ReceiveEvent.ChangeScrollViewHeight, UILiveChat.LeastHeight);
                Play(info);
                break;
            case MovieState.Stop:
                Stop();
                break;
        }
    }

    /// <summary>A film that has been stopped or replaced before it began doesn't begin any more.</summary>
    void Play(MovieTrackInfo info)
    {
        VideoPlayerContext? film = null;
        var movie = new Net.Movie { Name = info.ID, Version = IsOld(info) ? 1 : info.Version };
        film = m_ctx = m_movie!.Player.RequestPlay(movie, () =>
        {
            if (m_ctx != film)
                return;
            Uncover();
            var passed = Timeline.Tick - info.Tick is var ticks && ticks < LeastSeek ? 0 : ticks / 1000;
            film!.Seek(passed);
            if (IsOld(info))
                Tween.Call(film.GetLength() - passed + Outro, () => StopIf(film), this);
        });
        Tween.Call(Patience, Uncover, this, inRealTime: true);
    }

    void StopIf(VideoPlayerContext film)
    {
        if (m_ctx == film)
            Stop();
    }

    void Stop()
    {
        m_movie!.Player.RequestStop();
        m_ctx = null;
        TellStop();
        Uncover();
    }

    void TellStop()
    {
        m_isPlaying = false;
        m_dispatcher?.Dispatch(Event.Stop);
        m_dispatcher?.Dispatch(UILiveChat.ReceiveEvent.RevertScrollViewHeight);
    }

    void Cover()
    {
        m_transitionCount++;
        m_dispatcher?.Dispatch(
            LiveTransition.ReceivedEvent.Out,
            new LiveTransition.TransitionParam { Type = LiveTransition.TransitionType.PellGate }
        );
    }

    void Uncover()
    {
        for (; m_transitionCount > 0; m_transitionCount--)
            m_dispatcher?.Dispatch(LiveTransition.ReceivedEvent.In, new LiveTransition.TransitionParam());
    }

    public override void OnPause() => m_ctx?.Pause();

    public override void OnResume() => m_ctx?.Resume();

    protected override void OnDispose()
    {
        m_ctx = null;
        if (m_movie.Exists())
            m_movie.Object.Destroy();
        // A jump may lead out of the film.
        if (m_isPlaying)
            TellStop();
        Uncover();
    }
}

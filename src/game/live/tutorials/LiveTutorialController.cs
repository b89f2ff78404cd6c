using Brevant.Live.Service;
using Brevant.Net;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>Decides when to show lessons to a new viewer, and hides them when the show needs the screen.</summary>
public class LiveTutorialController : Component
{
    public enum ReceiveEvent
    {
        Commic = 0,
        OpenTutorial = 1,
        CloseYellTutorial = 2,
    }

    public enum Event
    {
        Transparent = 0,
    }

    /// <summary>What a lesson does when the show needs the screen: it fades out meanwhile, or makes way and comes later as the short one.</summary>
    public enum Type
    {
        None = 0,
        Transparent = 1,
        ChangeSimple = 2,
    }

    enum Status
    {
        None = 0,
        Display = 1,
    }

    public record OpenTutorialParam(UILiveTutorial.TutorialType TutorialType, Type Type);

    IDispatcher? m_Dispatcher;
    LiveStatus m_LiveStatus;
    bool m_IsCommicPlay,
        m_IsTransparent;

    /// <summary>True until the opening movie is over, or the one that played when the viewer came.</summary>
    bool m_IsMoviePlaying;
    Type m_Type;
    Status m_Status;
    UILiveTutorial.TutorialType m_TutorialType;

    /// <summary>The lesson that comes as soon as the viewer only watches the show.</summary>
    UILiveTutorial.TutorialType m_Waiting;

    /// <summary>True while a game or a vote waits for the viewer's input. Songs don't count.</summary>
    internal static bool IsViewerAsked =>
        PellomaCommBase
            .I.Tracks!.Provider.GetTracks()
            .Any(track => track is VoteQuestionTrack || track is { IsService: true } and not SingService);

    /// <summary>True while the viewer only watches. All that he opens himself keeps the game to one finger.</summary>
    internal static bool IsViewerFree => !IsViewerAsked && Input.AllowsManyTouches;

    bool IsImmediateDisplay => m_LiveStatus == LiveStatus.Play && !m_IsMoviePlaying;

    /// <summary>True while a lesson covers the stage.</summary>
    public bool IsTeaching => m_Status == Status.Display;

    public static LiveTutorialController Create(SceneObject root) => root.Add<LiveTutorialController>();

    public void Initialize(IDispatcher dispatcher, bool hasOpeningMovie)
    {
        m_Dispatcher = dispatcher;
        dispatcher.Bind(this);
        var infos = PellomaCommBase.I.GetTrackInfos();
        m_LiveStatus = infos.OfType<LiveTrackInfo>().FirstOrDefault()?.Status ?? LiveStatus.None;
        m_IsMoviePlaying =
            hasOpeningMovie && m_LiveStatus < LiveStatus.Play
            || infos.OfType<MovieTrackInfo>().Any(movie => movie.Status == MovieState.Playing);
        DisplayFinish();
        m_Waiting = UILiveTutorial.TutorialType.None;
    }

    public void Dispose()
    {
        m_Dispatcher?.Unbind(this);
        m_Dispatcher = null;
    }

    void DisplayFinish()
    {
        m_Status = Status.None;
        m_TutorialType = UILiveTutorial.TutorialType.None;
    }

    /// <summary>A lesson that may change waits for its moment. One that only fades out belongs to what the viewer does now.</summary>
    [EventHandler(ReceiveEvent.OpenTutorial)]
    void OnOpenTutorial(OpenTutorialParam param)
    {
        if (param.Type == Type.ChangeSimple)
            m_Waiting = param.TutorialType;
        else if (m_Status == Status.None && IsImmediateDisplay)
            Open(param);
    }

    void Open(OpenTutorialParam param)
    {
        (m_TutorialType, m_Type) = param;
        m_Status = Status.Display;
        m_IsTransparent = false;
        m_Dispatcher!.Dispatch(UILiveStacker.ReceiveEvent.OpenTutorial, m_TutorialType);
    }

    [EventHandler(LiveTrack.Event.ChangeState)]
    void OnChangeState(LiveStatus status) => m_LiveStatus = status;

    [EventHandler(MovieTrack.Event.Stop)]
    void OnStopMovie() => m_IsMoviePlaying = false;

    /// <summary>Who has read all else is only asked, at the latest after the game that begins meanwhile.</summary>
    [EventHandler(UILiveTutorial.Event.LearnBasics)]
    void OnLearnBasics(UILiveTutorial.TutorialType type)
    {
        if (type != UILiveTutorial.TutorialType.SelectYell)
            m_TutorialType = UILiveTutorial.TutorialType.Call;
    }

    /// <summary>The lesson makes way when something needs the viewer's answer. Afterwards he hears the short one, or only its question.</summary>
    void PutOff()
    {
        var isAlmostOver = m_TutorialType == UILiveTutorial.TutorialType.Call;
        DisplayFinish();
        m_Waiting = isAlmostOver ? UILiveTutorial.TutorialType.Call : UILiveTutorial.TutorialType.Simple;
        m_Dispatcher!.Dispatch(UILiveStacker.ReceiveEvent.PopTutorial);
        if (isAlmostOver)
            TutorialDividedFlagUp.Request(new() { Flag = DividedTutorialFlag.LiveView }, isBlockUI: false);
    }

    [EventHandler(ReceiveEvent.Commic)]
    void OnCommic(bool isPlaying) => m_IsCommicPlay = isPlaying;

    protected override void OnFrame()
    {
        if (m_Dispatcher is null || !PellomaCommBase.IsValid())
            return;
        if (m_Status == Status.None)
        {
            if (m_Waiting == UILiveTutorial.TutorialType.None || !IsImmediateDisplay || !IsViewerFree)
                return;
            Open(new OpenTutorialParam(m_Waiting, Type.ChangeSimple));
            m_Waiting = UILiveTutorial.TutorialType.None;
            return;
        }
        if (m_Type == Type.ChangeSimple)
        {
            if (IsViewerAsked)
                PutOff();
            return;
        }
        var isTransparent =
            m_LiveStatus == LiveStatus.Wait || m_IsCommicPlay || TransitionManager.I is { IsTransitioning: true };
        if (isTransparent == m_IsTransparent)
            return;
        m_IsTransparent = isTransparent;
        m_Dispatcher.Dispatch(Event.Transparent, isTransparent);
    }

    /// <summary>The next lesson may come while the server still hears of this one: the gift button's opens with the touch that ends the first.</summary>
    [EventHandler(UILiveTutorial.Event.End)]
    void OnEnd(UILiveTutorial.TutorialType type)
    {
        DisplayFinish();
        // Who has learned to give meanwhile is only asked the question.
        if (m_Waiting != UILiveTutorial.TutorialType.None)
            m_Waiting = UILiveTutorial.TutorialType.Call;
        DividedTutorialFlag? flag = type switch
        {
            UILiveTutorial.TutorialType.Standard
            or UILiveTutorial.TutorialType.Simple
            or UILiveTutorial.TutorialType.Call => DividedTutorialFlag.LiveView,
            UILiveTutorial.TutorialType.SelectYell => DividedTutorialFlag.HowToUseGiftItem,
            _ => null,
        };
        if (flag is { } learned)
            TutorialDividedFlagUp.Request(new() { Flag = learned }, isBlockUI: false);
    }

    [EventHandler(ReceiveEvent.CloseYellTutorial)]
    void OnCloseYellTutorial()
    {
        if (m_Status != Status.Display || m_TutorialType != UILiveTutorial.TutorialType.SelectYell)
            return;
        DisplayFinish();
        m_Dispatcher!.Dispatch(UILiveStacker.ReceiveEvent.PopTutorial);
    }
}

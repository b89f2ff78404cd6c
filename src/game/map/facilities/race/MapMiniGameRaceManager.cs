/*
 * Runs the machine as a set of screen routines, of which Show keeps one alive, and a course that
 * OnFrame advances in fixed steps. Setup and PreLoad must come before OpenUI, which fetches
 * settings and rankings, pushes the screen and starts the title. Buttons arrive as events, and
 * their meaning depends on m_CurrentState. This class doesn't set that state itself: it dispatches
 * a Phase and is told the state through SetState. Whatever replaces a routine or a course must
 * also end the engine sound, which NewCourse, Leave and OnDestroyed do through Drive.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;
using Phase = MapMiniGameManager.ReceiveEvent;
using State = MapStateMainMiniGame.SubState;

/// <summary>The racing machine: title and demonstration, a menu after the coin, the run, the ranking, and the question whether to play again.</summary>
public partial class MapMiniGameRaceManager : Component, IMapMiniGameListener
{
    public enum ReceiveEvent
    {
        InsertCoin = 0,
        RunStart = 1,
        Crash = 2,
        GetItem = 3,
        Exit = 4,
        RequestResult = 5,
        RetryCountDown = 6,
        ShowResult = 7,
    }

    // Seconds.
    const float DEMO_WAIT_TIME = 5,
        DEMO_RANKING_VIEW_TIME = 10,
        AfterCrash = 2.5f,
        ScoreDelay = 1,
        RetryTime = 1,
        BlinkTime = 0.25f;
    const int COUNT_DOWN_COUNT_MAX = 9,
        NEW_RECORD_BLINK_LOOP_COUNT = 8,
        LightSeconds = 3;
    const int SIREN_BORDER_SCORE = 10000;
    const float MusicFade = 1.8f;

    /// <summary>How strongly the menu shows the line that isn't chosen.</summary>
    const float OtherAlpha = 0.3f;
    static string WorldTitle =>
        $"<color=#FD00FD>{MessageDataManager.I.GetMessage(MessageId.MapData.MiniGameRaceWorldRanking)}</color>";

    [NonSerialized]
    MapUIManager m_UIManager;

    [NonSerialized]
    UIMapMiniGameRace? m_UIMapMiniGameRace;

    [NonSerialized]
    RaceStage m_Stage;

    [NonSerialized]
    RaceScreen m_Screen;

    [NonSerialized]
    GameCenterRaceSetting m_RaceSetting;

    /// <summary>
    /// Null until the title first runs; OnFrame does nothing until then.
    /// </summary>
    [NonSerialized]
    RaceCourse? m_Course;

    [NonSerialized]
    MapMiniGameRaceDemoData? m_DemoData;

    /// <summary>
    /// Set only while a recorded run is on the course, which is how OnFrame tells it from a
    /// player's.
    /// </summary>
    [NonSerialized]
    RaceDemo? m_Demo;

    [NonSerialized]
    RankingUser[] m_Local = [],
        m_World = [];
    IDispatcher? m_Dispatcher;
    ISoundPlayContext? m_DriveLoopSE;
    RunningTask? m_Show;
    State m_CurrentState;
    /// <summary>
    /// m_Retry is the number on the screen, 9 down to 1, while another run is offered, and 0 at
    /// other times.
    /// </summary>
    int m_CityId,
        m_Retry;
    string m_CityName = "";
    /// <summary>
    /// m_Time is the time that has passed but isn't yet driven; m_RetryTime is what remains of the
    /// current number in Retry.
    /// </summary>
    float m_Time,
        m_RetryTime;
    /// <summary>
    /// m_IsMenuRanking is the line chosen in the menu, m_IsRankingOpen tells that the ranking was
    /// opened from there, and m_IsWorldRanking which of the two lists was shown last.
    /// </summary>
    bool m_IsPause,
        m_IsMenuRanking,
        m_IsRankingOpen,
        m_IsWorldRanking,
        m_IsAsking;

    string User => UserManager.I.UserData.Id;

    public void Setup(IDispatcher dispatcher, MapUIManager uiManager, City? city)
    {
        m_Dispatcher = dispatcher;
        m_UIManager = uiManager;
        // Without a city the requests carry the number 0 and the local ranking has an empty title.
        m_CityId = city?.Id ?? 0;
        m_CityName = city?.EnName ?? "";
        m_Dispatcher.Bind(this);
        SoundManager.I.StopBgm(MusicFade);
    }

    /// <summary>
    /// The engine sound is a loop and has to be stopped by hand.
    /// </summary>
    protected override void OnDestroyed() => Drive(false);

    /// <summary>
    /// Picks the sounds by the range of their numbers, so a new sound of this game is included only
    /// if its number lies between those of the countdown and the score.
    /// </summary>
    public SoundId.SE[] GetSE() =>
        [
            .. Enum.GetValues<SoundId.SE>()
                .Where(id => id is >= SoundId.SE.MapMiniGameRaceCountDown and <= SoundId.SE.MapMiniGameRaceScore),
        ];

    public IEnumerator PreLoad()
    {
        m_Stage = BuiltIn.Load<RaceStage>("Prefabs/RaceStage")!.Copy(Object);
        m_Screen = m_Stage.Object.GetInChildren<RaceScreen>()!;
        // The recording may arrive after PreLoad has ended. Title waits for it, and until it comes
        // the title picture stays while a coin is still accepted.
        var demo = ResourceManager.I.Load<MapMiniGameRaceDemoData>(
            MapMiniGameRaceDemoData.AssetPath,
            MapMiniGameRaceDemoData.AssetName
        );
        demo.IgnoreError();
        demo.ObserveSuccess(loaded => m_DemoData = loaded);
        yield break;
    }

    public void SetState(State state) => m_CurrentState = state;

    public void OnFinish() => SoundManager.I.StopBgm(MusicFade);

    public void OpenUI() =>
        MapNetworkMiniGameRaceTop.Request(
            new()
            {
                NamedAreaId = m_CityId,
                OnNotification = () => m_Dispatcher!.Dispatch(Phase.End),
                OnSuccess = response =>
                {
                    // Needed before the screen is pushed: SetTitle leads to NewCourse, which
                    // builds the course from these settings.
                    m_RaceSetting = response.RaceSetting;
                    m_Local = response.LocalRankingUsers;
                    m_World = response.WorldRankingUsers;
                    m_UIManager.Push<UIMapMiniGameRace>(
                        UIMapMiniGameRace.AssetPath,
                        new UIMapMiniGameRace.Param
                        {
                            Dispatcher = m_Dispatcher!,
                            PlayViewRender = m_Stage.Picture,
                            RequiredCoin = m_RaceSetting.RequiredCoinForPlay,
                        },
                        screen =>
                        {
                            // Stored before SetTitle, which would otherwise skip showing the
                            // coins, as it passes over a missing screen.
                            m_UIMapMiniGameRace = screen;
                            SetTitle();
                        }
                    );
                },
            }
        );

    // What the machine's screen shows: one routine at a time, and a new one stops the last.

    void Show(IEnumerator what)
    {
        m_Show?.Stop();
        m_Show = Run(what);
    }

    void SetTitle()
    {
        SoundManager.I.PlaySe(SoundId.SE.MapMiniGameRaceTitle);
        m_UIMapMiniGameRace?.ShowCoins(true);
        Show(Title());
    }

    /// <summary>
    /// Repeats until Show or Leave stops it: title for 5 seconds, recorded run, crash for 2.5
    /// seconds, world ranking for 10. Its waits take no account of m_IsPause, as Exit doesn't pause
    /// in the title.
    /// </summary>
    IEnumerator Title()
    {
        while (true)
        {
            NewCourse();
            m_Screen.Write(small: "コインをいれてね", title: "はこにわ\nレーサー");
            m_Screen.HideScore();
            yield return WaitFor.Seconds(DEMO_WAIT_TIME);
            yield return WaitFor.Until(() => m_DemoData is not null);
            NewCourse(m_DemoData);
            m_Screen.Write(small: "コインをいれてね");
            Drive(true);
            // Only a crash ends this wait, so a recording has to lead to one.
            yield return WaitFor.Until(() => m_Course!.IsCrashed);
            Drive(false);
            SoundManager.I.PlaySe(SoundId.SE.MapMiniGameRaceExplosion);
            m_Screen.Write("GAME OVER", "コインをいれてね");
            yield return WaitFor.Seconds(AfterCrash);
            m_Screen.ShowRanking(WorldTitle, m_World, User, "コインをいれてね");
            yield return WaitFor.Seconds(DEMO_RANKING_VIEW_TIME);
        }
    }

    /// <summary>
    /// Replaces the course. With a recording it gets no Random, and RaceDemo works on it from the
    /// recorded list instead.
    /// </summary>
    void NewCourse(MapMiniGameRaceDemoData? demo = null)
    {
        // A routine that Show or InsertCoin stopped in mid-drive never reaches its own
        // Drive(false).
        Drive(false);
        m_Stage.Clear();
        m_Course = new RaceCourse(m_RaceSetting, demo is null ? new Random() : null);
        m_Course.PlaceFirst();
        m_Demo = demo is null ? null : new RaceDemo(m_Course, demo.RaceDemoInfoList);
        // Time left over from the old course must not move the new one.
        m_Time = 0;
    }

    void ShowMenu()
    {
        m_IsMenuRanking = m_IsRankingOpen = false;
        WriteMenu();
    }

    /// <summary>Pads both lines of the menu to the same length, so that the centred text doesn't move with the arrow.</summary>
    void WriteMenu()
    {
        // The line not chosen gets an invisible arrow. The hidden "ー" below brings "スタート" from
        // four characters to the five of "ランキング".
        string Line(string text, bool isChosen) =>
            isChosen ? "▶" + text : RaceScreen.Hide("▶") + RaceScreen.Fade(text, OtherAlpha);
        m_Screen.Write(
            $"{Line("スタート" + RaceScreen.Hide("ー"), !m_IsMenuRanking)}\n{Line("ランキング", m_IsMenuRanking)}",
            "◀ ▶でえらぶ\nSTARTできめる"
        );
    }

    protected override void OnFrame()
    {
        if (m_Course is null || m_IsPause)
            return;
        // Collects the frame's time and spends it in whole steps, keeping the rest, so that a run
        // goes equally fast at any frame rate. With steps of a thirtieth of a second, a frame of
        // 0.05 seconds drives one step and leaves about 0.017 for the next frame.
        m_Time += Clock.Delta;
        // Values from before the steps, to compare with those after. Several coins taken in one
        // frame thus make one sound.
        var (coins, score, lane) = (m_Course.Coins, m_Course.Score, m_Course.Lane);
        for (; m_Time >= RaceCourse.Step; m_Time -= RaceCourse.Step)
        {
            // The recording acts before the course advances, so its commands count for this very
            // step.
            m_Demo?.Drive();
            m_Course.Advance();
        }
        m_Stage.Show(m_Course);
        if (m_Course.Coins > coins)
            SoundManager.I.PlaySe(SoundId.SE.MapMiniGameRaceGetCoin);
        if (m_Course.Lane != lane)
            SoundManager.I.PlaySe(SoundId.SE.MapMiniGameRaceCarShift);
        // Only a player's run writes its score and sounds the siren. While another run is offered,
        // Retry has the screen.
        if (m_CurrentState != State.InGame || m_Demo is not null || m_Retry > 0)
            return;
        m_Screen.SetScore((int)m_Course.Score);
        // Whole division finds each multiple of 10000 passed: from 9990 to 10020 the result goes
        // from 0 to 1 and the siren sounds; from 10020 to 10050 it stays 1.
        if ((int)m_Course.Score / SIREN_BORDER_SCORE > (int)score / SIREN_BORDER_SCORE)
            SoundManager.I.PlaySe(SoundId.SE.MapMiniGameRaceSiren);
    }

    void ShowRanking(bool isWorld)
    {
        // Remembered so that Press can ignore the side already shown.
        m_IsWorldRanking = isWorld;
        m_Screen.HideScore();
        m_Screen.ShowRanking(
            isWorld ? WorldTitle : $"<color=#00BAFF>{Text.AsTyped(m_CityName)}</color>",
            isWorld ? m_World : m_Local,
            User,
            "◀ ▶  STARTでもどる"
        );
    }

    // What the buttons of the machine do.

    [EventHandler(ReceiveEvent.InsertCoin)]
    void InsertCoin()
    {
        // A coin during the countdown goes straight to RunStart, without the menu.
        if (m_CurrentState == State.InGame && m_Retry > 0)
        {
            SoundManager.I.PlaySe(SoundId.SE.MapMiniGameRaceInsertCoin);
            RunStart();
            return;
        }
        if (m_CurrentState != State.Start)
            return;
        SoundManager.I.PlaySe(SoundId.SE.MapMiniGameRaceInsertCoin);
        m_Show?.Stop();
        // Clears away the recorded run, its engine sound included, before the menu appears.
        // Nothing is paid yet; that happens in RunStart, when Start is pressed on the first line.
        NewCourse();
        m_UIMapMiniGameRace?.ShowCoins(false);
        m_Dispatcher!.Dispatch(Phase.Prepare);
        ShowMenu();
    }

    [EventHandler(UIMapMiniGameRace.ControllerEvent.Left)]
    void PressLeft() => Press(-1);

    [EventHandler(UIMapMiniGameRace.ControllerEvent.Right)]
    void PressRight() => Press(1);

    /// <summary>
    /// Side is -1 for left and 1 for right. During a run it steers, though not before "GO!"; in a
    /// ranking, right is the world and left the city; in the menu, right chooses the ranking. The
    /// open ranking is tested before the menu because both belong to the state Prepare.
    /// </summary>
    void Press(int side)
    {
        if (m_IsPause)
            return;
        if (m_CurrentState == State.InGame && m_Course is { IsWaiting: false } && m_Course.Shift(side))
            SoundManager.I.PlaySe(SoundId.SE.MapMiniGameRaceCarShift);
        else if (m_CurrentState == State.Result || m_IsRankingOpen)
        {
            // Redraws only on a change: right while the world is shown compares true with true and
            // does nothing.
            if (side > 0 != m_IsWorldRanking)
                ShowRanking(isWorld: side > 0);
        }
        else if (m_CurrentState == State.Prepare)
        {
            m_IsMenuRanking = side > 0;
            WriteMenu();
        }
    }

    [EventHandler(UIMapMiniGameRace.ControllerEvent.Start)]
    void PressStart()
    {
        // Must come first: the ranking opened from the menu leaves the state at Prepare with its
        // line chosen, so the branches below would open it again instead of going back.
        if (m_IsRankingOpen)
            ShowMenu();
        else if (m_CurrentState == State.Prepare && !m_IsMenuRanking)
        {
            SoundManager.I.PlaySe(SoundId.SE.MapMiniGameRaceStart);
            RunStart();
        }
        else if (m_CurrentState == State.InGame && m_Retry > 0)
            m_RetryTime = 0;
        else if (m_CurrentState == State.Prepare)
        {
            m_IsRankingOpen = true;
            ShowRanking(isWorld: false);
        }
        else if (m_CurrentState == State.Result)
        {
            // The phase goes back to Start along with the title, since InsertCoin takes a first
            // coin only in that state.
            m_Dispatcher!.Dispatch(Phase.Start);
            SetTitle();
        }
        else if (m_CurrentState == State.Start)
            Show(Title());
    }

    [EventHandler(ReceiveEvent.Exit)]
    void Exit()
    {
        // In the title and the final ranking no run or menu would be lost, so no question is
        // asked.
        if (m_CurrentState is State.Start or State.Result)
        {
            Leave();
            return;
        }
        // Stops the course in OnFrame, the waits of the run and the countdown of Retry, and makes
        // Press ignore the buttons. Resume lifts it again.
        m_IsPause = true;
        Drive(false);
        UIManager.I.OpenYesNoDialog(
            m_CurrentState == State.Prepare
                ? MessageDataManager.I.GetMessage(MessageId.CommonData.CofirmTitle)
                : MessageDataManager.I.GetMessage(MessageId.MapData.MiniGamePauseTitle),
            MessageDataManager.I.GetMessage(
                m_CurrentState == State.Prepare
                    ? MessageId.MapData.MiniGameCoinBackConfilm
                    : MessageId.MapData.MiniGamePauseConfilm
            ),
            Leave,
            Resume
        );
    }

    void Resume()
    {
        m_IsPause = false;
        // The engine sounds again only if the car was moving: not in the menu, before "GO!" or
        // after a crash. A missing course fails the pattern too.
        Drive(m_CurrentState == State.InGame && m_Course is { IsWaiting: false, IsCrashed: false });
    }

    void Leave()
    {
        // The routine ends first, so that it can't write to the screen or start sounds while the
        // UI is being removed.
        m_Show?.Stop();
        Drive(false);
        m_UIMapMiniGameRace = null;
        // The end is dispatched from Pop's callback, not right after the call.
        m_UIManager.Pop(() => m_Dispatcher!.Dispatch(Phase.End));
    }
}

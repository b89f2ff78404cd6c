/*
 * Carries one paid run from the coin to the ranking. RunStart asks the server, and on success Show
 * starts Race, which counts down, waits for the crash and hands the score to AfterPlay. AfterPlay
 * sends the score, takes in the answer, may offer another run through Retry, and ends in the
 * ranking. A coin during Retry leads to RunStart again, whose Show stops the old routine. The car
 * itself is moved by OnFrame; the routines here only wait on m_Course, and share m_Retry and
 * m_IsPause with the button handlers.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Phase = MapMiniGameManager.ReceiveEvent;

/// <summary>A run: from the coin to the place in the ranking.</summary>
public partial class MapMiniGameRaceManager
{
    /// <summary>Pays at the server; the run begins only when it has answered.</summary>
    void RunStart()
    {
        // A second press while the first request is still open would otherwise pay twice.
        if (m_IsAsking)
            return;
        m_IsAsking = true;
        MapNetworkMiniGameRaceStart.Request(
            new()
            {
                NamedAreaId = m_CityId,
                OnSuccess = _ =>
                {
                    // The countdown of Retry is cut off by Show below and can't reach zero itself.
                    // Left above 0, m_Retry would keep OnFrame from writing the score and make
                    // Start act as if another run were still on offer.
                    m_Retry = 0;
                    SoundManager.I.PlayBgm(SoundId.BGM.MapMiniGameRace, fadeTime: MusicFade);
                    m_Dispatcher!.Dispatch(Phase.InGame);
                    m_UIMapMiniGameRace?.ShowCoins(false);
                    Show(Race());
                },
                OnComplete = _ => m_IsAsking = false,
            }
        );
    }

    IEnumerator Race()
    {
        NewCourse();
        // The division is done in floats: 3 / 2f gives 1.5 seconds, half of the countdown, where
        // whole numbers would give 1.
        m_Stage.DriveIn(LightSeconds / 2f);
        for (var left = LightSeconds; left > 0; left--)
        {
            m_Screen.Write(left.ToString(), "よけて、ひろって");
            SoundManager.I.PlaySe(SoundId.SE.MapMiniGameRaceCountDown);
            yield return Pass(1);
        }
        m_Screen.Write("GO!");
        // From here Press accepts steering, and Resume knows that the engine should sound again
        // after a pause.
        m_Course!.IsWaiting = false;
        Drive(true);
        yield return Pass(1);
        m_Screen.Write();
        yield return WaitFor.Until(() => m_Course.IsCrashed);
        Drive(false);
        SoundManager.I.StopBgm(MusicFade);
        SoundManager.I.PlaySe(SoundId.SE.MapMiniGameRaceExplosion);
        VibrationUtil.HandHeldVibrate();
        yield return AfterPlay((int)m_Course.Score);
    }

    /// <summary>Waits for this many seconds, not counting those in which the game is paused.</summary>
    IWait Pass(float seconds) => WaitFor.Until(() => !m_IsPause && (seconds -= Clock.Delta) <= 0);

    void Drive(bool isDriving)
    {
        // The old loop must end before its handle is replaced, or nothing could stop it any more.
        m_DriveLoopSE?.Stop();
        m_DriveLoopSE = isDriving ? SoundManager.I.PlaySe(SoundId.SE.MapMiniGameRaceDrive, loop: true) : null;
    }

    /// <summary>Sends the score, offers another run, and shows the ranking. The game goes on also when the server refuses the score.</summary>
    IEnumerator AfterPlay(int score)
    {
        // Two variables, because the wait below must also end when no answer comes: isAnswered
        // tells that the request is over, answer whether it succeeded. Without an answer the
        // ranking shows the lists fetched earlier.
        GameCenterRaceEndResponse? answer = null;
        var isAnswered = false;
        MapNetworkMiniGameRaceEnd.Request(
            new()
            {
                NamedAreaId = m_CityId,
                Score = score,
                OnSuccess = response => answer = response,
                OnComplete = _ => isAnswered = true,
            }
        );
        m_Screen.Write("GAME OVER");
        yield return Pass(ScoreDelay);
        m_Screen.Write("GAME OVER", RaceScreen.Digits(score));
        SoundManager.I.PlaySe(SoundId.SE.MapMiniGameRaceScore);
        // The rest of the 2.5 seconds after the crash: 2.5 - 1 = 1.5.
        yield return Pass(AfterCrash - ScoreDelay);
        yield return WaitFor.Until(() => isAnswered);
        if (answer is not null)
            yield return Take(answer, score);
        // Without enough coins for another run the ranking follows directly. The lines after Retry
        // are reached only when its countdown runs out, since a new run stops this routine.
        if (UserManager.I.IsEnoughCoin(m_RaceSetting.RequiredCoinForPlay))
            yield return Retry();
        m_UIMapMiniGameRace?.ShowCoins(false);
        m_Dispatcher!.Dispatch(Phase.Result);
        ShowRanking(isWorld: false);
    }

    IEnumerator Take(GameCenterRaceEndResponse answer, int score)
    {
        m_Local = answer.LocalRankingUsers;
        m_World = answer.WorldRankingUsers;
        if (answer.IsNewRecord)
        {
            SoundManager.I.PlaySe(SoundId.SE.MapMiniGameRaceNewRecord);
            // Eight blinks of 0.25 seconds on and 0.25 off take 4 seconds; the score stays visible
            // throughout.
            for (var blink = 0; blink < NEW_RECORD_BLINK_LOOP_COUNT; blink++)
            {
                m_Screen.Write("しんきろく！", RaceScreen.Digits(score));
                yield return Pass(BlinkTime);
                m_Screen.Write("", RaceScreen.Digits(score));
                yield return Pass(BlinkTime);
            }
        }
        foreach (var mission in (answer.MissionSets ?? []).SelectMany(set => set.Missions))
            Announce(mission);
    }

    /// <summary>Tells of a prize.</summary>
    void Announce(CommonMission mission)
    {
        var news = new InAppNotification
        {
            Title = MessageDataManager.I.GetMessage(MessageId.MapData.MiniGameRaceNoticeTitle),
            Message = mission.Description,
        };
        m_Dispatcher!.Dispatch(
            MapNoticeManager.ReceiveEvent.Push,
            new MapNoticeManager.NoticeParam
            {
                Notify = news,
                UIParam = new UIMapNoticeCommon.Param
                {
                    Notify = news,
                    AtlasType = AtlasType.MapNotice,
                    SpriteName = "Icon_ZR5_5000pt",
                },
            }
        );
    }

    IEnumerator Retry()
    {
        m_UIMapMiniGameRace?.ShowCoins(true);
        // Counts in the field, not in a local, because InsertCoin, PressStart and OnFrame take a
        // value above 0 as the sign that another run is on offer.
        for (m_Retry = COUNT_DOWN_COUNT_MAX; m_Retry > 0; m_Retry--)
        {
            m_Screen.Write(m_Retry.ToString(), "コインをいれてね", "もういちど？");
            SoundManager.I.PlaySe(
                m_Retry switch
                {
                    9 => SoundId.SE.MapMiniGameRaceRetryCount9,
                    8 => SoundId.SE.MapMiniGameRaceRetryCount8,
                    > 3 => SoundId.SE.MapMiniGameRaceRetryCount7654,
                    _ => SoundId.SE.MapMiniGameRaceRetryCount321,
                }
            );
            // Pass would keep the time to itself; in a field PressStart can set it to 0 and so
            // skip to the next number. Untouched, the nine numbers last nine seconds.
            m_RetryTime = RetryTime;
            yield return WaitFor.Until(() => !m_IsPause && (m_RetryTime -= Clock.Delta) <= 0);
        }
        SoundManager.I.PlaySe(SoundId.SE.MapMiniGameRaceRetryCount0);
    }
}

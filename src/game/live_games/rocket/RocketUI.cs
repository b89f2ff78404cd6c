/*
 * Runs one round of the rocket game on screen. StartUserPlay resets the rocket and the background,
 * builds the rows from the pool, counts in and then starts both together with the clock. During
 * play OnFrame tests the rocket against the rows and walls, sends points to the service and turns
 * a collision into a crash. OnOpenImpl must have run before, since it creates the pool.
 */
using System.Collections;
using Brevant.Net;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>The shaft and the rocket. The whole shaft is the button that turns it.</summary>
public class RocketUI : SoloGameScreen
{
    public const string AssetPath = "UI/Rocket/UIRocket";

    RocketPlayerUI m_Player;
    RocketBackGroundUI m_BackGround;
    RocketObstacleUI m_ObstaclePrefab;

    /// <summary>Holds the obstacles, and moves with the walls.</summary>
    Box m_ObstacleRoot;
    Button m_ProcessButton;
    Text m_ScoreText;

    [NonSerialized]
    ObjectPool<RocketObstacleUI> m_Pool;

    [NonSerialized]
    readonly List<RocketObstacleUI> m_Rows = [];

    public override LiveGameType GameType => LiveGameType.Rocket;
    public override string LogoIcon => "Icon_Rocket";
    public override MessageId.LiveData Description => MessageId.LiveData.RocketDescription;
    protected override string ScoreAssetName => "Rocket/ui_rocket_score";

    protected override IEnumerator OnOpenImpl(LiveGameStackableUI.DefaultParam? param)
    {
        m_Pool = new ObjectPool<RocketObstacleUI>(m_ObstaclePrefab, m_ObstacleRoot, initialCount: 0);
        m_ProcessButton.Clicked += () =>
        {
            // The service hears of a tap only if the rocket accepted it.
            if (m_Player.OnChangeDirection())
                Dispatcher?.Dispatch(RocketPlayerUI.Event.OnRocketChangeDirection);
        };
        yield return base.OnOpenImpl(param);
    }

    public void StartUserPlay(RocketLevelInfo level, RocketStageInfo[] rows)
    {
        UpdateScore(0);
        m_Player.Initialize(level.ResultPlayerInfos);
        m_BackGround.Initialize(level.ResultScrollInfos);
        // Rows of the round before go back to the pool first, so that they can be used again
        // below.
        Clear();
        var height = 0;
        foreach (var info in rows)
        {
            var row = m_Pool.Get()!;
            // The intervals are added up, so each row gets its height from the start: 100, 150 and
            // 120 give 100, 250 and 370.
            row.Setup(info, height += info.ObstacleInterval);
            m_Rows.Add(row);
        }
        m_CountDown.SetTime(level.RemainTime);
        CountIn(level.IsTutorial, SoundId.SE.MeteoStart, () =>
        {
            m_Player.StartRocket();
            m_BackGround.PlayStart();
            CountDown(level.RemainTime, SoundId.SE.MeteoFinish, () =>
            {
                // Once the rocket is in Finish, a flight back from a crash can no longer call
                // onForword, so the background stays still.
                m_Player.OnFinish();
                m_BackGround.SetMoving(false);
            });
        });
    }

    public void UpdateScore(int score) => m_ScoreText.Value = $"{score}";

    protected override void OnFrame()
    {
        if (!m_Player.IsMoving)
            return;
        // Handlers of AddPoint run inside this loop and must not add or remove rows, or the
        // enumeration of the list throws.
        foreach (var row in m_Rows)
            if (row.TakePoint(m_Player.Body))
            {
                ShowPoints(row.Transform.Position, 1);
                Dispatcher?.Dispatch(RocketPlayerUI.Event.AddPoint);
            }
            else if (row.TakeObstacle(m_Player.Body))
                Crash(SoundId.SE.RocketObstacleHitJingle);
        // A row may have stopped the rocket in this same frame. Asking IsMoving again keeps the
        // wall from starting a second crash on top of it.
        if (m_Player.IsMoving && m_Player.IsAtWall)
            Crash(SoundId.SE.RocketWallHitJingle);
    }

    void Crash(SoundId.SE sound)
    {
        SoundManager.I.PlaySe(sound);
        // Rocket and background go back for the same DAMAGE_TIME, and the background moves on only
        // when the rocket is back in the middle.
        m_Player.OnHit(() => m_BackGround.SetMoving(true));
        m_BackGround.OnBack(RocketPlayerUI.DAMAGE_TIME);
    }

    public override void StartResult(SoloResultParam? param)
    {
        Clear();
        base.StartResult(param);
    }

    void Clear()
    {
        // The rows are released before the list is emptied, as the list is what tells which ones
        // are in use.
        m_Rows.ForEach(m_Pool.Release);
        m_Rows.Clear();
    }

    /// <summary>While the game is minimised, the rocket waits, but the time runs on.</summary>
    [EventHandler(UILiveBackButton.ReceiveEvent.Stop)]
    void OnStop() => SetStopped(true);

    [EventHandler(UILiveBackButton.ReceiveEvent.Resume)]
    void ReStart() => SetStopped(false);

    void SetStopped(bool isStopped) => m_Player.IsStopped = m_BackGround.IsStopped = isStopped;
}

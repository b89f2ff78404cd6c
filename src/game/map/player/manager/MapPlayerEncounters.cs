using Brevant.Net;
using Quorix.SimpleEvent;
using static MapPlayerManager;

/// <summary>Contacts with enemies, and the robot's state during and after battles.</summary>
sealed class MapPlayerEncounters(MapPlayerManager player, MapPlayerParam map) : MapPlayerAspect(player, map)
{
    /// <summary>World units between the robot and a boss's reach after a lost battle, enough to turn round and walk away; `GiantDistance` is for giants.</summary>
    const float MOVE_DIST_OFFSET = 7,
        GiantDistance = 23;

    /// <summary>World units between the robot and what a dungeon's boss has left.</summary>
    const float TreasureDistance = 10;

    /// <summary>How many of its last positions in a dungeon the robot remembers, and the world units between them.</summary>
    const int PlayePositionLogMax = 6;
    const float LoggedStep = 3;

    readonly List<Vector3> m_PlayerPositionLog = [];
    MapShootingManager.ResultPattern m_LastResultPtn;

    /// <summary>True from the touch of an enemy to the end of the battle. The robot waits, and all that belongs to it stays as it is.</summary>
    public bool IsFighting { get; private set; }

    /// <summary>Forgets the last positions, which are of no use in another dungeon.</summary>
    public void ForgetWay() => m_PlayerPositionLog.Clear();

    public void PlayerPositionLogUpdate()
    {
        var here = Chara.Transform.Position;
        if (m_PlayerPositionLog is [.., var last] && Vector3.Distance(last, here) <= LoggedStep)
            return;
        if (m_PlayerPositionLog.Count == PlayePositionLogMax)
            m_PlayerPositionLog.RemoveAt(0);
        m_PlayerPositionLog.Add(here);
    }

    [EventHandler(MapEnemy.Event.EventHit)]
    void OnEventHit() => IsFighting = true;

    [EventHandler(MapEnemy.Event.EnemyHit)]
    void EnemyHit(MapEnemy.EnemyHitParam param)
    {
        IsFighting = true;
        m_Player.SetPlayerPosition(param.PlayerPos, false, false);
    }

    [EventHandler(MapEnemy.Event.Focus)]
    void OnFocus(ShootingFocusParam param)
    {
        if (param.Enemy is null)
            return;
        Chara.SetShow(false);
        Chara.ResetLookParameter();
        m_Player.MoveSe.Stop();
    }

    /// <summary>The walk goes on after every battle, and also after one that didn't follow.</summary>
    [EventHandler(MapStateMainDefault.Event.Start)]
    void OnWalk() => IsFighting = false;

    [EventHandler(MapStateShootingBase.Event.End)]
    void OnShootingEnd(ShootingGyroEndParam battle)
    {
        IsFighting = false;
        m_LastResultPtn = battle.ResultPattern;
    }

    [EventHandler(MapState.BaseEvent.UnFocus)]
    void OnUnFocus(MapEnemy? enemy)
    {
        if (!m_Player.IsCreated)
            return;
        IsFighting = false;
        Chara.SetShow(true);
        Chara.PlayIdleImmidiate();
        // The gun becomes an arm again. After a victory of the story a scene follows, and needs the robot as it is.
        if (enemy is not { IsEpisodeEnemy: true } || !MapShootingManager.IsClear(m_LastResultPtn))
            Chara.PlayTransformEnd();
        m_Player.PutOnGround();
        m_Player.Guides.FaceGoal();
    }

    /// <summary>Moves the robot away from the boss, so that the battle doesn't start again at once. After an escape it stands behind the boss.</summary>
    [EventHandler(MapShootingManager.Event.AfterBossBattle)]
    void ShowPlayerAfterLoseBoss((MapEnemy Boss, bool HasEscaped) battle)
    {
        var reach = battle.Boss.EnemyColliderRadius;
        if (m_Player.GetCondition() == Condition.DUNGEON && m_PlayerPositionLog.Count > 0)
        {
            m_Player.SetPlayerPosition(WayBack(battle.Boss.Pos, reach + MOVE_DIST_OFFSET), false, false);
            return;
        }
        var distance = (battle.Boss.IsLocalEnemyL ? GiantDistance : MOVE_DIST_OFFSET) + reach;
        var way = m_Player.GetPlayerPosDiff(battle.Boss.Pos, -distance);
        // The position is saved, so that a player who leaves the game now doesn't start in front of the boss.
        m_Player.SetPlayerPosition(battle.Boss.Pos + (battle.HasEscaped ? -way : way), true, false);
    }

    /// <summary>What a boss has guarded appears where he stood. The robot steps back, and looks at it.</summary>
    [EventHandler(MapStateMain.Event.CreateDungeonTreasure)]
    void OnCreateDungeonTreasure(Treasure[] treasures)
    {
        if (treasures.Length == 0 || m_PlayerPositionLog.Count == 0)
            return;
        var here = PlayerPos;
        m_Player.SetPlayerPosition(WayBack(here, TreasureDistance), false, true);
        m_Player.LookTo(here);
    }

    /// <summary>The last place on the robot's way through a dungeon that is farther than this from `middle`. There are no walls where it has walked.</summary>
    Vector3 WayBack(Vector3 middle, float distance) =>
        m_PlayerPositionLog[
            Math.Max(
                m_PlayerPositionLog.FindLastIndex(place => ((place - middle) with { Y = 0 }).Length() > distance),
                0
            )
        ];

    [EventHandler(ReceiveEvent.OnDefeatFieldQuestEnemy)]
    void OnDefeatFieldQuestEnemy() => Dispatcher.Dispatch(Event.EntityRequest, new MovePosParam(PlayerPos));
}

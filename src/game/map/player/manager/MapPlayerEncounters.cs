using Map.Controller;
using Quorix.SimpleEvent;
using static MapPlayerManager;

/// <summary>Contacts with enemies, and the robot's state during and after battles.</summary>
sealed class MapPlayerEncounters(MapPlayerManager player, MapPlayerParam map) : MapPlayerAspect(player, map)
{
    /// <summary>World units between the robot and a boss's reach after a lost battle, enough to turn round and walk away; `GiantDistance` is for giants.</summary>
    const float MOVE_DIST_OFFSET = 7,
        GiantDistance = 23;

    /// <summary>How many of its last positions in a dungeon the robot remembers, and the world units between them.</summary>
    const int PlayePositionLogMax = 6;
    const float LoggedStep = 3;

    readonly List<Vector3> m_PlayerPositionLog = [];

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
    [EventHandler(MapStateShootingBase.Event.End)]
    [EventHandler(MapStateMainDefault.Event.Start)]
    void OnShootingEnd() => IsFighting = false;

    [EventHandler(MapState.BaseEvent.UnFocus)]
    void OnUnFocus()
    {
        if (!m_Player.IsCreated)
            return;
        IsFighting = false;
        Chara.SetShow(true);
        Chara.PlayIdleImmidiate();
        m_Player.PutOnGround();
        m_Player.Guides.FaceStreet();
    }

    /// <summary>Moves the robot away from the boss, so that the battle doesn't start again at once. After an escape it stands behind the boss.</summary>
    [EventHandler(MapShootingManager.Event.AfterBossBattle)]
    void ShowPlayerAfterLoseBoss((MapEnemy Boss, bool HasEscaped) battle)
    {
        var reach = battle.Boss.EnemyColliderRadius;
        if (m_Player.GetCondition() == Condition.DUNGEON && m_PlayerPositionLog.Count > 0)
        {
            // there are no walls where the robot has walked
            var free = m_PlayerPositionLog.FindLastIndex(place =>
                ((place - battle.Boss.Pos) with { Y = 0 }).Length() > reach + MOVE_DIST_OFFSET
            );
            m_Player.SetPlayerPosition(m_PlayerPositionLog[Math.Max(free, 0)], false, false);
            return;
        }
        var distance = (battle.Boss.IsLocalEnemyL ? GiantDistance : MOVE_DIST_OFFSET) + reach;
        var way = m_Player.GetPlayerPosDiff(battle.Boss.Pos, -distance);
        // The position is saved, so that a player who leaves the game now doesn't start in front of the boss.
        m_Player.SetPlayerPosition(battle.Boss.Pos + (battle.HasEscaped ? -way : way), true, false);
    }

    [EventHandler(ReceiveEvent.OnDefeatFieldQuestEnemy)]
    void OnDefeatFieldQuestEnemy() => Dispatcher.Dispatch(Event.EntityRequest, new MovePosParam(PlayerPos));
}

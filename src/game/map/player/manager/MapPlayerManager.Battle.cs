using Quorix.SimpleEvent;

// Enemies touch the robot, and battles hold it.
public partial class MapPlayerManager
{
    /// World units between robot and boss after a lost battle, and with giants.
    const float MOVE_DIST_OFFSET = 2,
        GiantDistance = 23;

    /// Where it came from in a dungeon, in steps of so many world units.
    const int PlayePositionLogMax = 6;
    const float LoggedStep = 3;

    readonly List<Vector3> m_PlayerPositionLog = [];

    void PlayerPositionLogUpdate()
    {
        var here = m_MapChara!.Transform.Position;
        if (m_PlayerPositionLog is [.., var last] && Vector3.Distance(last, here) <= LoggedStep)
            return;
        if (m_PlayerPositionLog.Count == PlayePositionLogMax)
            m_PlayerPositionLog.RemoveAt(0);
        m_PlayerPositionLog.Add(here);
    }

    [EventHandler(MapEnemy.Event.EventHit)]
    void OnEventHit() => m_IsShooting = true;

    [EventHandler(MapEnemy.Event.EnemyHit)]
    void EnemyHit(MapEnemy.EnemyHitParam param)
    {
        NamedAreaBossEnemyHit();
        SetPlayerPosition(param.PlayerPos, false, false);
    }

    [EventHandler(MapEnemy.Event.NamedAreaBossEnemyHit)]
    void NamedAreaBossEnemyHit()
    {
        m_IsEnemyHit = true;
        EnableEncountCollider(false);
        InputOperated(false);
    }

    [EventHandler(MapEnemy.Event.Focus)]
    void OnFocus(ShootingFocusParam param)
    {
        if (param.Enemy == null)
            return;
        m_MapChara!.SetShow(false);
        m_MapChara.ResetLookParameter();
        InputOperated(false);
        ShowStatusUI(false);
        ShowGuides(false);
        m_MoveSe.Stop();
    }

    [EventHandler(MapStateShootingBase.Event.End)]
    void OnShootingEnd()
    {
        m_IsShooting = false;
        m_IsEnemyHit = false;
    }

    [EventHandler(MapState.BaseEvent.UnFocus)]
    void OnUnFocus(MapEnemy? enemy)
    {
        if (m_MapChara == null)
            return;
        m_IsShooting = m_IsEnemyHit = false;
        m_MapChara.SetShow(true);
        m_MapChara.PlayIdleImmidiate();
        PutOnGround();
        FaceStreet();
        ShowStatusUI(true);
        ShowGuides(true);
        EnableEncountCollider(true);
    }

    /// Beside the boss, so that it doesn't begin anew at once; who ran away comes out behind it.
    [EventHandler(MapShootingManager.Event.AfterBossBattle)]
    void ShowPlayerAfterLoseBoss((MapEnemy Boss, bool HasEscaped) battle)
    {
        var reach = battle.Boss.EnemyColliderRadius;
        if (m_Condition == Condition.DUNGEON && m_PlayerPositionLog.Count > 0)
        {
            // the way that it came is free of walls
            var free = m_PlayerPositionLog.FindLastIndex(place =>
                ((place - battle.Boss.Pos) with { Y = 0 }).Length() > reach + MOVE_DIST_OFFSET
            );
            SetPlayerPosition(m_PlayerPositionLog[Math.Max(free, 0)], false, false);
            return;
        }
        var distance = (battle.Boss.IsLocalEnemyL ? GiantDistance : MOVE_DIST_OFFSET) + reach;
        var way = GetPlayerPosDiff(battle.Boss.Pos, -distance);
        SetPlayerPosition(battle.Boss.Pos + (battle.HasEscaped ? -way : way), false, false);
    }

    [EventHandler(ReceiveEvent.OnDefeatFieldQuestEnemy)]
    void OnDefeatFieldQuestEnemy() => Dispatcher.Dispatch(Event.EntityRequest, new MovePosParam(PlayerPos));
}

using Quorix.SimpleEvent;

// Enemies touch the robot, and battles hold it.
public partial class MapPlayerManager
{
    /// World units between robot and boss after a lost battle, and with giants.
    const float MOVE_DIST_OFFSET = 2,
        GiantDistance = 23;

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
        ShowStatusUI(true);
        ShowGuides(true);
        EnableEncountCollider(true);
    }

    /// Beside the boss, so that it doesn't begin anew at once; who ran away comes out behind it.
    [EventHandler(MapShootingManager.Event.AfterBossBattle)]
    void ShowPlayerAfterLoseBoss((MapEnemy Boss, bool HasEscaped) battle)
    {
        var distance = (battle.Boss.IsLocalEnemyL ? GiantDistance : MOVE_DIST_OFFSET) + battle.Boss.EnemyColliderRadius;
        var way = GetPlayerPosDiff(battle.Boss.Pos, -distance);
        SetPlayerPosition(battle.Boss.Pos + (battle.HasEscaped ? -way : way), false, false);
    }

    [EventHandler(ReceiveEvent.OnDefeatFieldQuestEnemy)]
    void OnDefeatFieldQuestEnemy() => Dispatcher.Dispatch(Event.EntityRequest, new MovePosParam(PlayerPos));
}

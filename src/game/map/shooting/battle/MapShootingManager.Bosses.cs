using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

// Bosses strike back, can't always be left, and beat the player now and then.
public partial class MapShootingManager
{
    const string VoiceBossCounter = "TipsBossCounter_00_01";

    /// <summary>Only in battles with those who strike back, and until they are over.</summary>
    MapBossNotices? m_BossNotices;
    MapBossLosingStreak m_LosingStreak;

    /// <summary>Goes with the battle's screen.</summary>
    [NonSerialized]
    UI3DMapEnemyHitPoint? m_HitPoint;

    /// <summary>The pressure points that its bar shows.</summary>
    int m_ShownPoints;

    void ShowHitPoint(SceneObject screen)
    {
        m_HitPoint = ResourcesUtility
            .Instantiate(UI3DMapEnemyHitPoint.AssetPath, screen.Transform)
            .Get<UI3DMapEnemyHitPoint>()!;
        m_HitPoint.Object.Order = 0;
        m_ShownPoints = 0;
    }

    /// <summary>Of several BOSSES each has a bar of his own.</summary>
    void FollowBoss()
    {
        if (m_HitPoint is null || Target?.CurrentTarget is not { } boss)
            return;
        m_HitPoint.UpdateHPGaugePos(boss.Crown, m_Map.MainCamera);
        if (boss.GetRemainCount == m_ShownPoints)
            return;
        m_ShownPoints = boss.GetRemainCount;
        m_HitPoint.Init(boss.EnemyModel.Level);
        m_HitPoint.UpdateHPValue((float)m_ShownPoints / boss.EnemyModel.SparkIds.Length);
    }

    [EventHandler(MapEnemyMoveTargetBossController.Event.HitDamage)]
    void OnHitDamage()
    {
        m_UI?.ShowHitDamage();
        m_Controller.OnHitDamage();
        m_BossNotices?.ShowDamage();
    }

    [EventHandler(MapEnemyMoveTargetBossController.Event.EndHitDamage)]
    void OnEndHitDamage()
    {
        m_UI?.HideHitDamage();
        m_Controller.OnEndHitDamage();
    }

    /// <summary>The arm isn't numb any more.</summary>
    public void RecoverDamage()
    {
        m_BossNotices?.EndDamage();
        m_UI?.ShowTargetMarker();
    }

    [EventHandler(MapEnemyMoveTargetBossController.Event.Charge)]
    void OnBossCharge(float seconds)
    {
        m_BossNotices?.ShowCharge(seconds);
        if (UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.FirstDamage))
            SoundManager.I.PlayVoice(VoiceBossCounter);
    }

    [EventHandler(MapEnemyMoveTargetBossController.Event.ChargeCancel)]
    void OnBossChargeCancel()
    {
        m_BossNotices?.EndCharge();
        SoundManager.I.PlayVoice(VoiceGoOn);
    }

    void EscapeBoss(MapEnemy target)
    {
        Reset();
        m_Rule.OnLoseBoss();
        PopScreen(() =>
        {
            target.OnLose();
            target.CancelBossShooting();
            m_Map.Dispatcher.Dispatch(Event.AfterBossBattle, (target, true));
            m_Map.Dispatcher.Dispatch(Event.OnEscapeBoss, GetBattleEndLog());
        });
    }

    /// <summary>The player hasn't beaten the boss in time.</summary>
    void OnLoseBoss(MapEnemy target)
    {
        m_Rule.OnLoseBoss();
        PopScreen(() =>
        {
            target.OnLose();
            SoundManager.I.PlaySe(SoundId.SE.BattleBossFailed);
            var notice = m_Map.UICreator.Create(m_Map.Resources.UIShootingBossFailed!).Add<UIMapShootingBossFailed>();
            notice.OnFailed(() => m_LosingStreak.Add(() => notice.OnFailedEnd(() => EndLostBattle(target, notice))));
        });
    }

    /// <summary>Reports first that time was up, so that the end of the battle needn't report it again.</summary>
    void EndLostBattle(MapEnemy target, UIMapShootingBossFailed notice)
    {
        var log = GetBattleEndLog();
        target.CancelBossShooting();
        m_Map.Dispatcher.Dispatch(Event.AfterBossBattle, (target, false));
        notice.OnEndLoad(() => notice.Object.Destroy());
        m_Map.Dispatcher.Dispatch(Event.BossExpire, log);
        m_Map.Dispatcher.Dispatch(Event.Cancel, log);
    }

    // What happens between the enemies of a run.

    public void BeginInterval()
    {
        CurrentStatus.IsInterval = true;
        m_Controller.DefeatInterval();
        m_UI!.HideMarkerImg();
    }

    public void StartNext()
    {
        CurrentStatus.IsInterval = false;
        m_Controller.StartNext();
        Target!.StartShooting();
        m_UI!.ShowMarkerImg();
    }

    public void ShowDefeated(int count) => m_UI?.ChangeEnemyIcon(count);
}

using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

// Bosses strike back, can't always be left, and beat the player now and then.
public partial class MapShootingManager
{
    const string VoiceBossCounter = "TipsBossCounter_00_01",
        VoiceOneLeft = "GeneralGoGo_07_00",
        VoiceGoOn = "GeneralGoGo_07_01",
        BossLosingStreakSprite = "Textures/Map/Shooting/tuto_headerIMG_nanido";
    static readonly string[] s_VoiceDifficultyDown = ["TipsDifficultyDown_00_00", "TipsDifficultyDown_00_01"];
    const float BgmFadeSeconds = 1.8f,
        DungeonBgmFadeSeconds = 1.5f;

    [NonSerialized]
    UIMapShootingBossNoEscape? m_UIBossNoEscape;

    [NonSerialized]
    UIMapEffectBeforeAttack? m_UIBossBeforeAttack;

    [NonSerialized]
    UIMapEffectDamagedByBoss? m_UIBossDamaged;

    [NonSerialized]
    MapDungeonInside? m_Dungeon;

    void CreateBossNotices(UIMapShootingGyro screen)
    {
        m_UIBossNoEscape = UIMapShootingNotice.Create<UIMapShootingBossNoEscape>(
            m_Map.Resources.UIShootingBossNoEscape,
            screen.Object
        );
        m_UIBossBeforeAttack = UIMapShootingNotice.Create<UIMapEffectBeforeAttack>(
            m_Map.Resources.UIShootingBossBeforeAttack,
            screen.Object
        );
        m_UIBossDamaged = UIMapShootingNotice.Create<UIMapEffectDamagedByBoss>(
            m_Map.Resources.UIShootingBossDamaged,
            screen.Object
        );
    }

    [EventHandler(MapEnemyMoveTargetBossController.Event.HitDamage)]
    void OnHitDamage()
    {
        m_UI?.ShowHitDamage();
        m_Controller.OnHitDamage();
        m_UIBossDamaged?.OnHitDamage();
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
        m_UIBossDamaged?.OnRecover();
        m_UI?.ShowTargetMarker();
    }

    [EventHandler(MapEnemyMoveTargetBossController.Event.Charge)]
    void OnBossCharge(float seconds)
    {
        m_UIBossBeforeAttack?.OnCharge(seconds);
        if (UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.FirstDamage))
            SoundManager.I.PlayVoice(VoiceBossCounter);
    }

    [EventHandler(MapEnemyMoveTargetBossController.Event.ChargeCancel)]
    void OnBossChargeCancel()
    {
        m_UIBossBeforeAttack?.OnChargeCancel();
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

    /// <summary>The player hasn't beaten the boss in time. After several defeats he is offered an easier battle.</summary>
    void OnLoseBoss(MapEnemy target)
    {
        m_Rule.OnLoseBoss();
        PopScreen(() =>
        {
            target.OnLose();
            SoundManager.I.PlaySe(SoundId.SE.BattleBossFailed);
            var notice = m_Map.UICreator.Create(m_Map.Resources.UIShootingBossFailed!).Add<UIMapShootingBossFailed>();
            notice.OnFailed(() => OfferEasierBattle(() => notice.OnFailedEnd(() => EndLostBattle(target, notice))));
        });
    }

    void OfferEasierBattle(Action onClose)
    {
        var master = MasterDataManager.I;
        var counts =
            m_Map.Episodes?.CheckUnlockEpisode(master.GetTmpDataFromKey("MapMenuStartEpisodeNum")) == true
            && master.UserSetting?.DifficultyLevel != DifficultyLevel.Easy;
        var streak = SaveData.I.Map.BossLosingStreakCount + (counts ? 1 : 0);
        if (!counts || streak < master.GetTmpDataFromKey("DialogShowBossLosingStreakCount"))
        {
            SaveLosingStreak(streak);
            onClose();
            return;
        }
        SaveLosingStreak(0);
        ISoundPlayContext? voice = null;
        var speech = UIManager.I.Run(Say(s_VoiceDifficultyDown, said => voice = said));
        ResourceManager
            .I.Load<Sprite>(BossLosingStreakSprite)
            .AddOwner(this)
            .ObserveSuccess(sprite =>
                UIManager.I.OpenImageDialog(
                    UIImageDialog.AssetPath,
                    sprite,
                    MessageDataManager.I.GetMessage(MessageId.MapData.ShootingLosingStreak),
                    onOKAction: () =>
                    {
                        speech.Stop();
                        voice?.Stop();
                        onClose();
                    },
                    setNativeSize: false
                )
            );
    }

    /// <summary>Says one sentence after the other.</summary>
    static IEnumerator Say(string[] voices, Action<ISoundPlayContext> onSay)
    {
        foreach (var name in voices)
        {
            var voice = SoundManager.I.PlayVoice(name);
            onSay(voice);
            while (voice.IsValid())
                yield return null;
        }
    }

    static void SaveLosingStreak(int count)
    {
        if (SaveData.I.Map.BossLosingStreakCount == count)
            return;
        SaveData.I.Map.SetBossLosingStreakCount(count);
        SaveData.I.Save();
    }

    /// <summary>The server hears first that time was up; the end of the battle that follows needn't tell it again.</summary>
    void EndLostBattle(MapEnemy target, UIMapShootingBossFailed notice)
    {
        var log = GetBattleEndLog();
        target.CancelBossShooting();
        m_Map.Dispatcher.Dispatch(Event.AfterBossBattle, (target, false));
        notice.OnEndLoad(() => notice.Object.Destroy());
        m_Map.Dispatcher.Dispatch(Event.BossExpire, log);
        m_Map.Dispatcher.Dispatch(Event.Cancel, log);
    }

    [EventHandler(MapDungeonManager.Event.GoDungeon)]
    void GoDungeon(MapDungeonInside inside) => m_Dungeon = inside;

    [EventHandler(MapDungeonManager.Event.EscapeDungeon)]
    [EventHandler(MapJumpController.Event.MapJump)]
    void EscapeDungeon() => m_Dungeon = null;

    [EventHandler(FixedDispatch.DispatchEvent.StopShootingAfterBgm)]
    void StopBgmAtOnce() => SoundManager.I.StopBgm(BgmFadeSeconds);

    /// <summary>Gives the place its own sounds back.</summary>
    void StopShootingBgm()
    {
        if (m_Dungeon is not null)
        {
            SoundManager.I.PlayBgm(m_Dungeon.SoundId, fadeTime: DungeonBgmFadeSeconds);
            return;
        }
        SoundManager.I.StopBgm(BgmFadeSeconds);
        m_Map.Dispatcher.Dispatch(MapRadioManager.ReceiveEvent.ResumeBGM);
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

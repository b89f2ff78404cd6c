using System.Diagnostics;
using Brevant;
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

/// <summary>The robot meets an enemy: its name shows, it comes out, and the robot's arm gets ready.</summary>
public abstract class MapStateShootingOpeningBase : MapState, IRequireParameter<MapStateShootingOpeningParam>
{
    public enum Event
    {
        /// <summary>With an `ArmTransform`.</summary>
        ArmTransform = 0,
        AROn = 1,
        BossFocus = 2,
    }

    public record ArmTransform(Action OnComplete);

    enum Progress
    {
        None = 0,
        Focus = 1,
        Latter = 2,
    }

    protected const float BgmFadeSeconds = 1.5f;

    /// <summary>Seconds after which an enemy that can't be loaded is left alone.</summary>
    const float MostLoadSeconds = 20;

    static readonly NameId FirstHalf = "InFirst",
        SecondHalf = "InLatter",
        NextTrigger = "playLatter";

    [NonSerialized]
    UIMapEffectOpening? m_Opening;
    SceneObject? m_BackEffect,
        m_Exposure;
    Progress m_Progress;
    bool m_EndArmTransform,
        m_IsEndLoadEnemy,
        m_IsEndLoadVoice;

    /// <summary>The sign that the enemy is still being loaded, once all else has come in.</summary>
    IDisposable? m_Loading;

    /// <summary>Real time, since loading takes as long when the game's own clock runs faster.</summary>
    long m_FocusedAt;
    BattleBonus[]? m_BattleBonuses;

    public MapStateShootingOpeningParam Parameter { get; set; }
    protected MapEnemy Enemy => Parameter.Enemy;

    /// <summary>Names of the voices that are heard in the battle.</summary>
    protected virtual string[] VoiceNames => [];
    protected virtual SoundId.BGM Music => SoundId.BGM.MapShooting;
    protected virtual SoundId.SE Greeting => SoundId.SE.MapEnemyEncount;

    /// <summary>Called when the enemy's name comes in.</summary>
    protected virtual void OnTelopIn() { }

    protected override void OnStart()
    {
        m_Progress = Progress.None;
        m_EndArmTransform = m_IsEndLoadEnemy = false;
        m_BattleBonuses = null;
        m_IsEndLoadVoice = VoiceNames.Length == 0;
        if (!m_IsEndLoadVoice)
            SoundManager.I.LoadVoices(VoiceNames).ObserveComplete(() => m_IsEndLoadVoice = true);
        Begin();
    }

    /// <summary>Begins with the battle's music. A boss announces itself before.</summary>
    protected virtual void Begin()
    {
        m_Progress = Progress.Focus;
        m_FocusedAt = Stopwatch.GetTimestamp();
        SoundManager.I.PlayBgm(Music, fadeTime: BgmFadeSeconds);
        SoundManager.I.PlaySe(Greeting);
        if (Enemy.ShootingStartUIEff is not { } template)
            return;
        m_Opening = UIMapEffectOpening.Attach(
            template.Copy(Parameter.OpeningRoot),
            () => m_Dispatcher.Dispatch(Event.ArmTransform, new ArmTransform(() => m_EndArmTransform = true)),
            OnTelopIn
        );
        if (m_IsEndLoadEnemy)
            Introduce();
    }

    /// <summary>Asks the server whom the robot has met. Without its answer there is no battle.</summary>
    protected void RequestBattle(Action<Enemy[]> onSuccess) =>
        MapShootingRequests.Start(
            Enemy,
            (enemies, bonuses) =>
            {
                m_BattleBonuses = bonuses;
                onSuccess(enemies);
            },
            GoBack
        );

    /// <summary>Goes back to the walk without a battle.</summary>
    protected virtual void GoBack()
    {
        var enemy = Enemy;
        if (enemy.Exists() && enemy.CanBattleUntilDefeating)
            enemy.CancelBossShooting();
        UnFocus(enemy);
        if (enemy.Exists())
            enemy.CancelHit();
        // Who was fishing goes on with it.
        Manager.Dispatch(Transition.Main, new MapStateMainParam { UserConsumableItem = Parameter.UserdItem });
    }

    [EventHandler(MapEnemy.Event.LoadEnd)]
    [EventHandler(MapEnemy.Event.LoadEndStoryBoss)]
    protected void OnLoadEnd(MapEnemy enemy)
    {
        m_BackEffect = Hidden(enemy.BackEffRef, Parameter.MainCameraTrans);
        m_Exposure = Hidden(Parameter.ExposureRef, enemy.ModelRootEndLocator!);
        m_IsEndLoadEnemy = true;
        Introduce();
    }

    /// <summary>Called when both are there: a boss is often loaded before his warning ends.</summary>
    void Introduce()
    {
        m_Opening?.SetBackEffect(m_BackEffect);
        m_Opening?.Introduce(Enemy);
    }

    static SceneObject? Hidden(SceneObject? template, Transform parent)
    {
        var made = template?.Copy(parent);
        made?.ActiveSelf = false;
        return made;
    }

    protected override void Update()
    {
        base.Update();
        if (
            m_Progress == Progress.Focus
            && !m_IsEndLoadEnemy
            && Stopwatch.GetElapsedTime(m_FocusedAt).TotalSeconds > MostLoadSeconds
        )
        {
            AppLog.Map.Error("{0} never came", Enemy.UniqueID);
            m_Progress = Progress.None;
            GoBack();
            return;
        }
        if (m_Progress == Progress.Focus && HasPlayed(FirstHalf))
        {
            if (!m_IsEndLoadEnemy || !m_IsEndLoadVoice)
            {
                m_Loading ??= UIManager.I.Indicator?.ShowLoading();
                return;
            }
            EndLoading();
            m_Progress = Progress.Latter;
            if (Enemy.IsBoss)
                m_Dispatcher.Dispatch(MapEnemy.Event.BossFocusLatter, Enemy);
            m_Opening?.Animator.SetTrigger(NextTrigger);
            m_Opening?.ActivateStar();
            m_Exposure?.ActiveSelf = true;
            PlayAppearance();
        }
        else if (m_Progress == Progress.Latter && m_EndArmTransform && HasPlayed(SecondHalf))
        {
            m_Progress = Progress.None;
            OnOpened();
        }
    }

    void EndLoading()
    {
        m_Loading?.Dispose();
        m_Loading = null;
    }

    bool HasPlayed(NameId half) =>
        m_Opening is null || m_Opening.Animator.Current() is var now && now.Is(half) && now.NormalisedTime >= 1;

    /// <summary>The enemy comes out.</summary>
    protected virtual void PlayAppearance()
    {
        SoundManager.I.PlaySe(SoundId.SE.MapShootingCapsuleCrack);
        Enemy.PlayOpening(false);
    }

    /// <summary>Called when enemy and robot stand ready.</summary>
    protected virtual void OnOpened() => GoToShooting();

    protected void GoToShooting() =>
        Manager.Dispatch(
            Transition.Shooting,
            new MapStateShootingParam
            {
                Enemy = Enemy,
                Pelloma = Parameter.Pelloma,
                UsedItem = Parameter.UserdItem,
                BattleBonuses = m_BattleBonuses ?? Enemy.BattleBonuses,
            }
        );

    protected override void OnFinish()
    {
        EndLoading();
        m_Exposure?.Destroy();
        m_BackEffect?.Destroy();
        m_Opening?.Object.Destroy();
        m_Exposure = m_BackEffect = null;
        m_Opening = null;
        m_Progress = Progress.None;
    }
}

/*
 * Lays the controls and displays over a battle and leaves the battle's rules to others. Presses go
 * out as events through the dispatcher, while the battle calls in to set time, marbles, marker and
 * icons. `OnOpen` must have run before those calls, as it stores the dispatcher and the largest
 * marble count. `Setup` links the marker's animation to the caller, and `StartCharge` begins a
 * charge that ends with the animation's `CountRecovery` moment. Until then the ring belongs to
 * `SetChargeGauge` and not to the marble count.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

public class UIMapShootingGyroParam : UIStacker.DefaultParam
{
    public IDispatcher Dispatcher;

    // Seconds: of the battle, and of its beginning in which a victory is quick.
    public float MaxTime,
        SpeedClearTime;
    public bool IsDisableEscape,
        IsHideTimer;
    public int RemainBulletValue;

    /// <summary>The digits of the time, unless that is hidden.</summary>
    public ShootingTimerFonts? TimerFonts;

    /// <summary>The enemies of a run; none for a single battle.</summary>
    public Enemy[]? Enemies;
}

/// <summary>What lies over a battle: marker, marbles, time, and the ways out.</summary>
public class UIMapShootingGyro : AppStackableUI<UIMapShootingGyroParam>
{
    public enum Event
    {
        AngleReset = 0,
        OnClickEscape = 1,

        /// <summary>With an action for when the help is closed.</summary>
        OnClickHelp = 2,
    }

    public const string AssetPath = "UI/UIMapShootingGyro";

    /// <summary>Seconds.</summary>
    const float IconsFade = 0.8f;

    static readonly NameId FocusParam = "Focus",
        ChargeTrigger = "StartCharge",
        ReadyState = "Ready";

    Button m_EscapeButton;
    Button m_LockOnButton;
    Button m_HelpButton;
    Animator m_TargetMarker;
    SceneObject m_ChargeGageFull;
    Image m_Gauge;
    SceneObject m_HitDamage;
    UIMapShootingTimer m_Timer;
    Text m_RemainBullet;
    CanvasGroup m_ContinuousRoot;
    UIMapShootingEnemyIcon[] m_EnemyIcons;
    Color m_GreenColor,
        m_YellowColor,
        m_RedColor,
        m_BlackColor;

    [NonSerialized]
    IDispatcher m_Dispatcher;
    int m_MaxBullets;
    /// <summary>
    /// While this is set `SetRemainBulletCount` leaves the ring alone, so that the charge's
    /// progress isn't overwritten.
    /// </summary>
    bool m_IsCharging;

    public override bool GetMultiTouchBlockSetting() => false;

    protected override IEnumerator OnOpen(UIMapShootingGyroParam? param)
    {
        m_Dispatcher = param!.Dispatcher;
        m_EscapeButton.Clicked += OnClickEscape;
        m_LockOnButton.Clicked += () => m_Dispatcher.Dispatch(Event.AngleReset);
        m_HelpButton.Clicked += OnClickHelp;
        m_EscapeButton.Object.ActiveSelf = !param.IsDisableEscape;
        m_Timer.Initialize(param.MaxTime, param.SpeedClearTime);
        m_Timer.Object.ActiveSelf = !param.IsHideTimer;
        if (param.TimerFonts is not null)
            SetTimerRef(param.TimerFonts);
        UpdateTimer(param.MaxTime);
        // The maximum has to be stored before the count is set, because `SetRemainBulletCount`
        // divides by it.
        m_MaxBullets = param.RemainBulletValue;
        SetRemainBulletCount(m_MaxBullets);
        PlayBulletColor(m_MaxBullets);
        m_ContinuousRoot.Object.ActiveSelf = param.Enemies is not null;
        for (var i = 0; i < m_EnemyIcons.Length; i++)
        {
            // Without a run the comparison with a null length is false, so each icon is hidden.
            // With 3 enemies and 5 icons the last two are hidden; enemies beyond the icons get
            // none.
            var isThere = i < param.Enemies?.Length;
            m_EnemyIcons[i].Object.ActiveSelf = isThere;
            if (isThere)
                m_EnemyIcons[i].Show(param.Enemies![i].BehaviorType);
        }
        yield break;
    }

    void OnClickEscape() => m_Dispatcher.Dispatch(Event.OnClickEscape);

    void OnClickHelp()
    {
        // The button is hidden while the help is open, so it can't be pressed twice. The listener
        // has to call the action it receives, or the button stays away.
        ActivateHelp(false);
        m_Dispatcher.Dispatch(Event.OnClickHelp, (Action)(() => ActivateHelp(true)));
    }

    protected override void OnBackKey() => OnClickEscape();

    /// <summary>`onCountRecovery` is called when all marbles are back, `onShootingOn` when the next one is ready.</summary>
    public void Setup(Action onCountRecovery, Action onShootingOn)
    {
        m_TargetMarker.Play(ReadyState);
        m_TargetMarker
            .Object.GetOrAdd<AnimEventReceiver>()
            .UpdateTrigger(moment =>
            {
                if (moment == "CountRecovery")
                {
                    // The flag falls before the callback, so that a marble count set in there can
                    // already fill the ring. The colour comes after it and is that of a full
                    // supply, whatever the callback chose.
                    m_IsCharging = false;
                    onCountRecovery();
                    PlayBulletColor(m_MaxBullets);
                }
                else if (moment == "ShootingOn")
                    onShootingOn();
            });
    }

    /// <summary>While the arm fills up the ring shows how far it is.</summary>
    public void SetChargeGauge(float fill)
    {
        m_Gauge.FillAmount = fill;
        // A full ring only returns the marker to its ready state; the charge itself stays on until
        // `CountRecovery`.
        if (fill >= 1)
            m_TargetMarker.Play(ReadyState, 0);
    }

    public void StartCharge()
    {
        m_IsCharging = true;
        PlayFocus(false);
        m_TargetMarker.SetTrigger(ChargeTrigger);
    }

    public void PlayFocus(bool isFocused) => m_TargetMarker.SetBool(FocusParam, isFocused);

    /// <summary>
    /// Fixed counts decide, not shares of the maximum: 6 and more is green, 5 to 3 yellow, 2 and 1
    /// red, 0 black. With a maximum of 5 the ring therefore starts yellow.
    /// </summary>
    public void PlayBulletColor(int remaining) =>
        m_Gauge.Color =
            remaining >= 6 ? m_GreenColor
            : remaining >= 3 ? m_YellowColor
            : remaining >= 1 ? m_RedColor
            : m_BlackColor;

    public void SetRemainBulletCount(int value)
    {
        m_RemainBullet.Value = $"{value}";
        if (!m_IsCharging)
            m_Gauge.FillAmount = (float)value / m_MaxBullets;
    }

    /// <summary>The next marble lies ready.</summary>
    public void ShowFullImgs() => m_ChargeGageFull.ActiveSelf = true;

    public void HideFullImgs() => m_ChargeGageFull.ActiveSelf = false;

    public void ShowMarkerImg() => ShowTargetMarker();

    public void HideMarkerImg() => HideTargetMarker();

    public void ShowTargetMarker() => m_TargetMarker.Object.ActiveSelf = true;

    public void HideTargetMarker() => m_TargetMarker.Object.ActiveSelf = false;

    public void ShowHitDamage()
    {
        // `HideHitDamage` doesn't bring the marker back; that takes a `ShowTargetMarker` call of
        // its own.
        m_HitDamage.ActiveSelf = true;
        HideTargetMarker();
    }

    public void HideHitDamage() => m_HitDamage.ActiveSelf = false;

    /// <summary>Marks as many enemies of the run as have fallen.</summary>
    public void ChangeEnemyIcon(int defeatCount)
    {
        // Counts from one and marks just that icon: 2 marks the second, at index 1. Earlier icons
        // keep the mark from their own calls, so each defeat needs a call. 0 and counts beyond the
        // icons are ignored.
        if (defeatCount > 0 && defeatCount <= m_EnemyIcons.Length)
            m_EnemyIcons[defeatCount - 1].ShowDefeated();
    }

    /// <summary>Hides everything but the word that tells how quick the victory was.</summary>
    public void ShootingClear(MapShootingManager.ClearType clearType, bool isBoss)
    {
        m_EscapeButton.Object.ActiveSelf = m_LockOnButton.Object.ActiveSelf = false;
        HideTargetMarker();
        m_ContinuousRoot.FadeTo(0, IconsFade);
        m_Timer.PlayEnd(clearType, isBoss);
    }

    public void SetTimerRef(ShootingTimerFonts fonts) => m_Timer.SetTimerRef(fonts);

    public void UpdateTimer(float time) => m_Timer.SetTimerText(time);

    public void ActivateHelp(bool isActive)
    {
        // The action given out with the help event may be called when this screen is already gone,
        // hence the check.
        if (this.Exists())
            m_HelpButton.Object.ActiveSelf = isActive;
    }
}

/// <summary>One enemy of a run, above the battle.</summary>
public class UIMapShootingEnemyIcon : Component
{
    SceneObject m_Normal,
        m_Boss,
        m_Defeated;

    public void Show(EnemyBehaviorType type)
    {
        m_Normal.ActiveSelf = type != EnemyBehaviorType.Boss;
        m_Boss.ActiveSelf = type == EnemyBehaviorType.Boss;
        m_Defeated.ActiveSelf = false;
    }

    public void ShowDefeated()
    {
        m_Normal.ActiveSelf = m_Boss.ActiveSelf = false;
        m_Defeated.ActiveSelf = true;
    }
}

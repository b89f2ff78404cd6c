/*
 * Shows the state of the fight and plays its effects. OnOpenImpl fills the screen from the info in
 * Param; after that, events from the service and the track player call the same methods again.
 * UpdatePlayerInfo hands the hit points to SetHp and each weapon to a ZombieIntrasquadHandUI.
 * SetHp remembers the last value, which decides whether a change counts as damage and where the
 * gauge starts to move.
 */
using System.Collections;
using Brevant.Share.Zombie;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>How the performer does against the clock: her strength, her weapons, and the time that is left.</summary>
public class ZombieIntrasquadUI : LiveGameStackableUI<ZombieIntrasquadUI.Param>
{
    public const string AssetPath = "UI/ZombieIntrasquad/UIZombieIntrasquad";
    /// <summary>
    /// Minutes and seconds with two digits each: 75 seconds give 01:15.
    /// </summary>
    const string RemainTimeFormat = "{0:D2}:{1:D2}";
    const float GaugeSeconds = .2f;

    Text m_RemainTime,
        m_MagazineCount;
    ImageBundleHelper m_Icon;
    Image m_HpGauge;

    /// <summary>The right hand, and the left one.</summary>
    ZombieIntrasquadHandUI[] m_Hands;
    Sprite[] m_WeaponIcon;

    /// <summary>Effects by their numbers in `Effect`; some have none.</summary>
    SceneObject?[] m_Effects;

    /// <summary>
    /// Starts at 0, so the first hit points above that fill the gauge from empty and don't count as
    /// damage.
    /// </summary>
    [NonSerialized]
    int m_BeforePlayerHitPoint,
        m_MaxHp;

    public class Param : LiveGameStackableUI.DefaultParam
    {
        public required ZombieIntrasquadServiceInfo Info;
    }

    public enum Effect
    {
        Title = 0,
        Start = 1,
        Clear = 2,
        GameOver = 3,
        Damage = 4,
    }

    protected override IEnumerator OnOpenImpl(Param? param)
    {
        var info = param!.Info;
        // Must be set before UpdatePlayerInfo, because SetHp divides by it.
        m_MaxHp = info.MaxHitPoint;
        m_Icon.Load(Brevant.PellomaUtil.GetIconPath(info.PellomaID));
        Sync(info);
        UpdatePlayerInfo(info.PlayerInfo);
        yield break;
    }

    /// <summary>
    /// The clock is visible in Ingame alone. UpdateRemainTime may still write to it while it is
    /// hidden.
    /// </summary>
    [EventHandler(ZombieIntrasquadService.Event.Sync)]
    void Sync(ZombieIntrasquadServiceInfo info) =>
        m_RemainTime.Object.ActiveSelf = info.Status == ZombieIntrasquadStatus.Ingame;

    /// <summary>
    /// Reached by each sync and by each new player revision on the timeline. The same info may thus
    /// come twice, which SetHp notices by the unchanged hit points.
    /// </summary>
    [EventHandler(ZombieIntrasquadService.Event.UpdateUI)]
    [EventHandler(ZombieIntrasquadPlayerTrackPlayer.Event.Player)]
    void UpdatePlayerInfo(ZombieIntrasquadPlayerInfo player)
    {
        SetHp(player.HitPoint);
        m_MagazineCount.Value = $"{player.MagazineCount}";
        m_Hands[0].Set(player.RightWeaponID, player.RightBulletCount, player.RightBulletMaxCount, m_WeaponIcon);
        m_Hands[1].Set(player.LeftWeaponID, player.LeftBulletCount, player.LeftBulletMaxCount, m_WeaponIcon);
    }

    /// <summary>
    /// With 200 at most, a fall from 150 to 100 plays the damage effect and moves the gauge from
    /// 0.75 to 0.5. A rise moves it without an effect.
    /// </summary>
    void SetHp(int hp)
    {
        if (hp == m_BeforePlayerHitPoint)
            return;
        if (hp < m_BeforePlayerHitPoint)
            PlayEffect(Effect.Damage);
        // Puts the gauge at the previous value first, so the movement starts there even if an
        // earlier one hadn't arrived.
        m_HpGauge.FillAmount = (float)m_BeforePlayerHitPoint / m_MaxHp;
        m_HpGauge.FillTo(Math.Min(1, (float)hp / m_MaxHp), GaugeSeconds).InRealTime();
        m_BeforePlayerHitPoint = hp;
    }

    [EventHandler(ZombieIntrasquadPlayerTrackPlayer.Event.RemainTime)]
    void UpdateRemainTime(int seconds)
    {
        // A time below zero would print minus signs, so the clock stops at 00:00.
        var left = Math.Max(0, seconds);
        m_RemainTime.Value = string.Format(RemainTimeFormat, left / 60, left % 60);
    }

    [EventHandler(ZombieIntrasquadService.Event.Effect)]
    void PlayEffect(Effect effect)
    {
        if (m_Effects[(int)effect] is not { } shown)
            return;
        // Setting an active object active changes nothing; switching it off first lets an effect
        // that is still showing start again.
        shown.ActiveSelf = false;
        shown.ActiveSelf = true;
    }
}

/// <summary>A hand with its weapon, and how full that is.</summary>
public class ZombieIntrasquadHandUI : Component
{
    Image m_WeaponImage,
        m_BulletGauge;

    /// <summary>The frame of the gauge, which is hidden for weapons that need no bullets.</summary>
    SceneObject m_GaugeHolder;

    /// <summary>`icons` begin with the first weapon.</summary>
    public void Set(int weapon, int bullets, int most, Sprite[] icons)
    {
        // The hand is switched on again here too, since an earlier call with no weapon may have
        // hidden it.
        Object.ActiveSelf = weapon > 0;
        if (weapon <= 0)
            return;
        ZombieHandUI.SetIcon(m_WeaponImage, weapon, icons);
        m_GaugeHolder.ActiveSelf = most > 0;
        // Keeps the division below from a zero divisor, and leaves the counter on the gun alone
        // for weapons without bullets.
        if (most <= 0)
            return;
        // The cast keeps the fraction: 3 of 12 bullets give 0.25, where whole numbers would give
        // 0.
        m_BulletGauge.FillAmount = (float)bullets / most;
        Gun3DUI.Show(weapon, bullets);
    }
}

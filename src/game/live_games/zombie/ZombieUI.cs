/*
 * Shows the fight from two sources of events: `ZombieService` sends effects, floors and player
 * values with its infos, and `ZombiePlayerTrackPlayer` sends player values, magazine users and won
 * weapons in between. Player values end in `UpdatePlayerInfo`, where the magazine count and each
 * `ZombieHandUI` compare them with the last ones to choose animations and sounds. Effects go
 * through `PlayEffect`, which restarts the object at the effect's number. `OnOpenImpl` sets the
 * limits and the floor first, since the rest is measured against them.
 */
using System.Collections;
using Brevant.Share.Zombie;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>Shows the performer's strength and weapons, the floor, and the remaining zombies.</summary>
public class ZombieUI : LiveGameStackableUI<ZombieUI.Param>
{
    public const string AssetPath = "UI/Zombie/UIZombie";

    const string Damage = "Damage",
        Recovery = "Recovery",
        Get = "Get",
        Lost = "Lost",
        In = "In",
        Out = "Out",
        Away = "Away";

    /// <summary>Her strength and all else that is shown during the fight.</summary>
    SceneObject m_Display;
    UILiveHealthBar m_HpGauge;
    ImageBundleHelper m_iconHelper;
    Animator m_CharacterIconAnimator,
        m_MagazineAnimator;

    /// <summary>Tells the floor, from its announcement until she leaves the last one.</summary>
    Animator m_InfoAnimator;
    Text m_EnemyCount,
        m_MagazineCountText;

    /// <summary>The floor in its announcement, and beside the number of all floors.</summary>
    FloorUI m_FloorUI,
        m_CurrentFloorUI,
        m_MaxFloorUI;

    /// <summary>The right hand, and the left one.</summary>
    ZombieHandUI[] m_Hands;

    /// <summary>Effects by their numbers in `Effect`; some have none.</summary>
    SceneObject?[] m_Effects;
    UseMagazineUI m_UseMagazineUI;
    GachaWeaponGetUI m_GachaWeaponGetUI;
    Sprite[] m_WeaponIcon;

    [NonSerialized]
    int m_MagazineCount,
        m_CurrentFloor,
        m_MaxFloorCount;

    /// <summary>True after the effect `SupportGacha`: the next announcement of the floor is skipped.</summary>
    [NonSerialized]
    bool m_Pause;

    public class Param : LiveGameStackableUI.DefaultParam
    {
        public required ZombieServiceInfo Info;
    }

    public enum Effect
    {
        Title = 0,
        Floor = 1,
        Clear = 2,
        GameClear = 3,
        GameOver = 4,
        Damage = 5,
        SupportGacha = 6,
        GachaWeaponGet = 7,
        Move = 8,
    }

    protected override IEnumerator OnOpenImpl(Param? param)
    {
        var info = param!.Info;
        // Needed before `SetFloorCount` and `ShowFloor`, which read it: with 0 left here, no floor
        // would count as valid.
        m_MaxFloorCount = info.MaxRoomCount;
        m_HpGauge.Setup(info.MaxHitPoint);
        m_iconHelper.Load(Brevant.PellomaUtil.GetIconPath(info.PellomaID));
        SetFloorCount(info.RoomCount);
        // The announcement's own animation calls `ShowFloor`, so the info comes in when the
        // animation reaches that point.
        m_Effects[(int)Effect.Floor]!.Get<AnimEventReceiver>()!.SetTrigger(_ => ShowFloor());
        // Whoever opens the screen in the middle of a floor has missed its announcement, so the
        // info is brought in at once.
        ShowFloor();
        UpdatePlayerInfo(info.PlayerInfo);
        yield break;
    }

    [EventHandler(ZombieService.Event.FloorCount)]
    void SetFloorCount(int floor)
    {
        m_Display.ActiveSelf = floor > 0;
        m_CurrentFloor = floor;
        m_FloorUI.SetFloorCount(floor);
        m_CurrentFloorUI.SetFloorCount(floor);
        m_MaxFloorUI.SetFloorCount(m_MaxFloorCount);
    }

    void ShowFloor()
    {
        // Floors outside the range bring no info in, such as 0 before the first, or 6 of 5 after
        // the escape.
        if (m_CurrentFloor > 0 && m_CurrentFloor <= m_MaxFloorCount)
            m_InfoAnimator.Play(In);
    }

    [EventHandler(ZombieService.Event.UpdateUI)]
    [EventHandler(ZombiePlayerTrackPlayer.Event.Player)]
    void UpdatePlayerInfo(ZombiePlayerInfo player)
    {
        // Damage goes through `PlayEffect` because it has an effect besides the icon's animation;
        // a recovery moves the icon alone.
        m_HpGauge.UpdateHealth(player.HitPoint, isLoss =>
        {
            if (isLoss)
                PlayEffect(Effect.Damage);
            else
                m_CharacterIconAnimator.Play(Recovery);
        });
        m_EnemyCount.Value = $"{player.EnemyCount}";
        SetMagazineCount(player.MagazineCount);
        // The order is that of `m_Hands`. Each hand compares with what it held before, so a swap
        // would play wrong animations.
        m_Hands[0].Set((ZombieWeapon)player.RightWeaponID, player.RightBulletCount, m_WeaponIcon);
        m_Hands[1].Set((ZombieWeapon)player.LeftWeaponID, player.LeftBulletCount, m_WeaponIcon);
    }

    void SetMagazineCount(int count)
    {
        // Compared before the new count is stored: 3 to 2 plays `Lost`, 2 to 3 plays `Get`, and an
        // equal count plays nothing. The field starts at 0, so opening with magazines in stock
        // plays `Get`.
        if (count != m_MagazineCount)
            m_MagazineAnimator.Play(count < m_MagazineCount ? Lost : Get);
        // The count doesn't tell which hand used the magazine, so both are told to reload.
        if (count < m_MagazineCount)
            foreach (var hand in m_Hands)
                hand.Reload();
        m_MagazineCount = count;
        m_MagazineCountText.Value = $"{count}";
    }

    [EventHandler(ZombieService.Event.Effect)]
    void PlayEffect(Effect effect)
    {
        // One skip uses up the flag, and the floor after that is announced as usual.
        if (effect == Effect.Floor && m_Pause)
        {
            m_Pause = false;
            return;
        }
        // `|=` keeps the flag through other effects, such as damage, that come before the next
        // `Floor`.
        m_Pause |= effect == Effect.SupportGacha;
        SoundManager.I.PlaySe(
            effect switch
            {
                Effect.GameClear => SoundId.SE.ZombieEscapeSucceeded,
                Effect.SupportGacha => SoundId.SE.LiveTouchCell,
                Effect.GachaWeaponGet => SoundId.SE.MapBattleFinish,
                _ => SoundId.SE.None,
            }
        );
        // `&&` binds before `||`: game over takes the info away on any floor, but `Move` does so
        // just on the last one.
        if (effect == Effect.GameOver || effect == Effect.Move && m_CurrentFloor == m_MaxFloorCount)
            m_InfoAnimator.Play(Out);
        if (effect == Effect.Damage)
            m_CharacterIconAnimator.Play(Damage);
        // An effect without an object, or with a number past the end of the array, ends here,
        // after its sound and icon have played.
        if (m_Effects.ElementAtOrDefault((int)effect) is not { } shown)
            return;
        // Setting an active object active again would change nothing, so it is switched off first
        // to start over.
        shown.ActiveSelf = false;
        shown.ActiveSelf = true;
    }

    [EventHandler(ZombiePlayerTrackPlayer.Event.Magazine)]
    void UseMagazine(string user)
    {
        if (!string.IsNullOrEmpty(user))
            m_UseMagazineUI.PlayUseMagazineUI(user, null);
    }

    [EventHandler(ZombiePlayerTrackPlayer.Event.Gacha)]
    void GetGachaWeapon(int weapon)
    {
        m_GachaWeaponGetUI.SetWeaponGetSprite(weapon);
        PlayEffect(Effect.GachaWeaponGet);
    }

    /// <summary>Every gift heals. Below full strength, the gauge shows that by itself.</summary>
    [EventHandler(GiftNoticeTrack.Event.GiftNotice)]
    void OnGiftNoitce()
    {
        if (m_HpGauge.CurrentHealthRate == 1)
            m_CharacterIconAnimator.Play(Recovery);
    }

    [EventHandler(ZombieService.Event.OnSeek)]
    void OnSeek()
    {
        // Clears what was still showing from before the jump; the damage effect is left as it is.
        foreach (var effect in m_Effects)
            if (effect is not null && effect != m_Effects[(int)Effect.Damage])
                effect.ActiveSelf = false;
        // The info must fit the new floor without an announcement: 3 of 5 plays `In`, 6 of 5 plays
        // `Away`, and 0 plays nothing.
        if (m_CurrentFloor > 0)
            m_InfoAnimator.Play(m_CurrentFloor <= m_MaxFloorCount ? In : Away);
    }
}

/// <summary>A hand with its weapon. Each knows what it held before.</summary>
public class ZombieHandUI : Component
{
    static readonly NameId GetWeapon = "GetWeapon",
        BulletCount = "BulletCount",
        ReloadState = "Reload";

    Image m_WeaponImage;
    Text m_BulletText;
    Animator m_Animator;

    /// <summary>
    /// Starts as `None`, so the first weapon plays `GetWeapon` and not a shot.
    /// </summary>
    [NonSerialized]
    ZombieWeapon m_CurrentWeapon;

    [NonSerialized]
    int m_BulletCount;

    /// <summary>`icons` begin with the first weapon. A knife needs no bullets.</summary>
    public void Set(ZombieWeapon weapon, int bullets, Sprite[] icons)
    {
        Object.ActiveSelf = weapon > ZombieWeapon.None;
        // An empty hand returns before the memory changes, so the next call still compares with
        // the last weapon held.
        if (weapon <= ZombieWeapon.None)
            return;
        SetIcon(m_WeaponImage, (int)weapon, icons);
        m_BulletText.Object.ActiveSelf = weapon != ZombieWeapon.Knife;
        m_BulletText.Value = $"{bullets}";
        if (weapon != ZombieWeapon.Knife)
            Gun3DUI.Show((int)weapon, bullets);
        // The same gun going from 10 to 9 bullets plays a shot, and from 9 to 10 plays nothing. A
        // new weapon is checked first, so that its smaller count isn't taken for a shot.
        if (weapon != m_CurrentWeapon)
            m_Animator.Play(GetWeapon);
        else if (bullets < m_BulletCount)
        {
            m_Animator.Play(BulletCount);
            SoundManager.I.PlaySe(SoundOf(weapon));
        }
        m_CurrentWeapon = weapon;
        m_BulletCount = bullets;
    }

    /// <summary>Leaves the picture as it is when the game doesn't know the weapon.</summary>
    internal static void SetIcon(Image image, int weapon, Sprite[] icons)
    {
        // The knife, number 3, takes index 2. An index of -1 or past the end gives null instead of
        // throwing.
        if (icons.ElementAtOrDefault(weapon - 1) is { } icon)
            image.Sprite = icon;
    }

    public void Reload()
    {
        if (Object.Active)
            m_Animator.Play(ReloadState);
    }

    /// <summary>
    /// The handgun's sound also serves weapons without a case here, such as the flamethrower.
    /// </summary>
    static SoundId.SE SoundOf(ZombieWeapon weapon) =>
        weapon switch
        {
            ZombieWeapon.ShotGun => SoundId.SE.ShotGunShot,
            ZombieWeapon.MachineGun or ZombieWeapon.GatlingGun => SoundId.SE.MachineGunShot,
            ZombieWeapon.RocketLauncher => SoundId.SE.RocketLauncherShot,
            _ => SoundId.SE.HandGunShot,
        };
}

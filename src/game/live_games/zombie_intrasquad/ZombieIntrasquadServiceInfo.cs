/*
 * Holds the data of the fight as the service, the track player and the UI read it.
 * ZombieIntrasquadPlayerInfo arrives by two ways: within the service info at a sync, and within
 * ZombieIntrasquadPlayerMediaData along the timeline. The service info adds what concerns the
 * whole fight, such as the status that picks the step and the result that picks the closing
 * effect.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

/// <summary>A fight with zombies against the clock, which is won or lost.</summary>
[LiveData(43100)]
public class ZombieIntrasquadServiceInfo : GameServiceTrackInfo
{
    [Key(104)]
    public ZombieIntrasquadResultInfo ResultInfo;

    [Key(1001)]
    public ZombieIntrasquadStatus Status;

    [Key(1002)]
    public int PellomaID;

    /// <summary>
    /// The UI reads it once, when it opens, and divides by it to fill the gauge.
    /// </summary>
    [Key(1003)]
    public int MaxHitPoint;

    [Key(1010)]
    public ZombieIntrasquadPlayerInfo PlayerInfo;
}

[LiveData(43110)]
public enum ZombieIntrasquadStatus
{
    None = 0,
    Prepared = 1,
    Rule = 2,
    Ingame = 3,
    Result = 4,
    Rankup = 5,
    End = 6,
}

[LiveData(43120)]
public class ZombieIntrasquadPlayerInfo
{
    /// <summary>
    /// The track player compares it with the last one by inequality, so a smaller number after a
    /// jump back counts as a change too. New hit points under an old number wait for the next sync.
    /// </summary>
    [Key(1000)]
    public int PlayerRevisionNumber;

    /// <summary>
    /// Zero or less means an empty hand, which the UI hides.
    /// </summary>
    [Key(1001)]
    public int LeftWeaponID;

    [Key(1002)]
    public int LeftBulletCount;

    /// <summary>
    /// Zero or less stands for a weapon without a bullet gauge.
    /// </summary>
    [Key(1003)]
    public int LeftBulletMaxCount;

    [Key(1004)]
    public int RightWeaponID;

    [Key(1005)]
    public int RightBulletCount;

    [Key(1006)]
    public int RightBulletMaxCount;

    [Key(1007)]
    public int HitPoint;

    [Key(1008)]
    public int MagazineCount;

    [Key(1010)]
    public int MagazineRevisionNumber;

    /// <summary>
    /// Sent on when MagazineRevisionNumber changes; a new name alone isn't noticed.
    /// </summary>
    [Key(1011)]
    public string MagazineName;

    /// <summary>
    /// In seconds. It has no revision number, as the track player compares the value itself.
    /// </summary>
    [Key(1020)]
    public int RemainTime;
}

[LiveData(43130)]
public class ZombieIntrasquadPlayerMediaData : MediaTrackData
{
    [Key(1001)]
    public ZombieIntrasquadPlayerInfo PlayerInfo;
}

[LiveData(43121)]
public class ZombieIntrasquadResultInfo
{
    [Key(1000)]
    public ZombieIntrasquadResult Result;
}

[LiveData(43111)]
public enum ZombieIntrasquadResult
{
    None = 0,
    Win = 1,
    Lose = 2,
}

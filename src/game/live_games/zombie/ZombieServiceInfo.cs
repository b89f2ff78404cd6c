/*
 * Holds the data of the zombie fight in two forms: `ZombieServiceInfo` with the status, floors and
 * limits of the game, and `ZombiePlayerMediaData`, which brings a fresh `ZombiePlayerInfo` in
 * between. The revision numbers let `ZombiePlayerTrackPlayer` see what is new without comparing
 * the values themselves.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

/// <summary>A fight with zombies, floor by floor, that the viewers follow.</summary>
[LiveData(41100)]
public class ZombieServiceInfo : GameServiceTrackInfo
{
    [Key(1001)]
    public ZombieStatus Status;

    [Key(1002)]
    public int RoomCount;

    [Key(1003)]
    public int MaxRoomCount;

    [Key(1004)]
    public int MaxHitPoint;

    [Key(1010)]
    public ZombiePlayerInfo PlayerInfo;

    [Key(1011)]
    public int PellomaID;
}

[LiveData(41110)]
public enum ZombieStatus
{
    None = 0,
    Prepared = 1,
    Logo = 2,
    Move = 3,
    Stage = 4,
    Result = 5,
    GameOver = 6,
    Pause = 7,
    Resume = 8,
    End = 9,
}

[LiveData(41120)]
public class ZombiePlayerInfo
{
    [Key(1000)]
    public int PlayerRevisionNumber;

    [Key(1001)]
    public int LeftWeaponID;

    [Key(1002)]
    public int LeftBulletCount;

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
    public int EnemyCount;

    [Key(1009)]
    public int MagazineCount;

    /// <summary>
    /// A change of this number in either direction sends `MagazineName` to the screen.
    /// </summary>
    [Key(1010)]
    public int MagazineRevisionNumber;

    [Key(1011)]
    public string MagazineName;

    /// <summary>
    /// A weapon is announced when this number rises, so winning the same weapon twice counts as
    /// two.
    /// </summary>
    [Key(1020)]
    public int GachaRevisionNumber;

    [Key(1021)]
    public int GachaWeaponID;
}

/// <summary>
/// The numbers are also used for lookups: weapon 3 takes icon 2 and the toy named `Toy3`.
/// </summary>
[LiveData(41111)]
public enum ZombieWeapon
{
    None = 0,
    HandGun = 1,
    MachineGun = 2,
    Knife = 3,
    Flamethrower = 4,
    ShotGun = 5,
    GatlingGun = 6,
    RocketLauncher = 7,
    Chainsaw = 8,
}

/// <summary>The player's state between two service infos.</summary>
[LiveData(41130)]
public class ZombiePlayerMediaData : MediaTrackData
{
    [Key(1001)]
    public ZombiePlayerInfo PlayerInfo;
}

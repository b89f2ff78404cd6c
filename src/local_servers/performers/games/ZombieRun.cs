using Brevant.Live.Service;

namespace LocalServers.Performers;

/// <summary>The fight itself, in steps: who comes from where, whom she hits, and what that costs her. The same lot and the same gifts lead to the same end.</summary>
/// <param name="level">The first floor is as hard as that one.</param>
/// <param name="hasGacha">The viewers' gifts bring her a second toy.</param>
sealed class ZombieRun(Random lot, int floors, int floorTime, int level = 0, bool hasGacha = false)
{
    public const int Step = 100,
        Slots = 6,
        MaxHitPoint = 100,
        FlightTime = 250;
    const int FirstEnemies = 10,
        MoreEnemies = 4,
        Bite = 2,
        BiteTime = 1000,
        ReloadTime = 1500,
        Healing = 35,
        FirstMagazines = 3,
        GiftsForGacha = 3,
        GachaTime = 4000;

    /// <summary>Milliseconds of each floor over which its enemies come, and those at its end in which no more do.</summary>
    const int ComingTime = 22_000,
        QuietTime = 9_200;
    public const ZombieWeapon SecondToy = ZombieWeapon.MachineGun;
    const float Far = 3.6f,
        Near = .55f,
        Speed = .42f,
        SpeedPerFloor = .05f,
        HitChance = .46f;

    sealed class Enemy
    {
        public float Distance = Far;
        public int NextBite;
    }

    readonly Enemy?[] enemies = new Enemy?[Slots];
    static readonly (ZombieWeapon Weapon, int Bullets, int Interval)[] weapons =
    [
        (ZombieWeapon.HandGun, 8, 900),
        (ZombieWeapon.ShotGun, 6, 750),
        (ZombieWeapon.MachineGun, 20, 420),
    ];
    int coming,
        pause,
        nextShot,
        nextEnemy,
        weapon,
        bullets = 8,
        magazines = FirstMagazines,
        revision,
        gifts,
        newToys;
    ZombieWeapon lastToy;

    /// <summary>Who gave her the magazines that she hasn't used yet.</summary>
    readonly Queue<string> givers = [];
    string lastGiver = "";
    int usedPresents;

    public int Time { get; private set; }
    public int HitPoint { get; private set; } = MaxHitPoint;
    public bool IsOver => HitPoint <= 0;

    /// <summary>When she has fallen; null while she stands.</summary>
    public int? FellAt { get; private set; }

    /// <summary>When the viewers' gifts have brought her a second toy. The fight rests until it has come out.</summary>
    public int? GachaAt { get; private set; }

    public bool IsResting => GachaAt is { } gacha && Time < gacha + GachaTime;

    /// <summary>She holds a second toy in her other hand.</summary>
    public bool HasSecondToy => GachaAt is not null && !IsResting;

    /// <summary>What she has in her hand on a floor, counted from 0.</summary>
    public static ZombieWeapon WeaponOn(int floor) => weapons[Math.Min(floor, weapons.Length - 1)].Weapon;

    /// <summary>The floor's number, from 1 on; one more than there are when she is out.</summary>
    public int Floor => Time / floorTime + 1;

    /// <summary>How much of his way each enemy still has before him, from 1 to 0; null where there is nobody.</summary>
    public float?[] Enemies => [.. enemies.Select(enemy => enemy is null ? (float?)null : WayLeft(enemy))];

    static float WayLeft(Enemy enemy) => (enemy.Distance - Near) / (Far - Near);

    /// <summary>When the last enemy on each way was hit, and where.</summary>
    public (int At, float WayLeft)[] Freed { get; } = [.. Enumerable.Repeat((-10_000, 0f), Slots)];

    /// <summary>When the last shot left her hand, on which way, how far it goes, and whether it hits.</summary>
    public (int At, int Way, float WayLeft, bool Hits) LastShot { get; private set; } = (-FlightTime, 0, 0, false);

    /// <summary>A gift heals her, and has a magazine in it, which she uses before her own.</summary>
    public void Help(string giver)
    {
        if (IsOver)
            return;
        HitPoint = Math.Min(MaxHitPoint, HitPoint + Healing);
        magazines++;
        givers.Enqueue(giver);
        revision++;
        if (hasGacha && ++gifts == GiftsForGacha)
            GachaAt = Time;
    }

    public void Advance()
    {
        if (Time % floorTime == 0)
            BeginFloor();
        Time += Step;
        if (IsOver || Floor > floors)
            return;
        if (IsResting)
        {
            nextShot += Step;
            nextEnemy += Step;
            return;
        }
        if (GachaAt + GachaTime == Time)
            Take(SecondToy);
        Come();
        Shoot();
        foreach (var enemy in enemies)
            if (enemy is not null)
                Approach(enemy);
    }

    /// <summary>Whoever is left of the last floor stays behind. Each floor has a better weapon ready; behind the last one nobody waits.</summary>
    void BeginFloor()
    {
        Array.Clear(enemies);
        coming = 0;
        if (Floor > floors)
            return;
        var floor = Time / floorTime + level;
        pause = ComingTime / (FirstEnemies + MoreEnemies * floor);
        coming = (floorTime - QuietTime) / pause;
        nextEnemy = nextShot = Time + 1500;
        weapon = Math.Min(floor, weapons.Length - 1);
        bullets = weapons[weapon].Bullets;
        revision++;
        if (Time > 0)
            Take(weapons[weapon].Weapon);
    }

    void Take(ZombieWeapon toy)
    {
        lastToy = toy;
        newToys++;
        revision++;
    }

    void Come()
    {
        var free = Array.IndexOf(enemies, null);
        if (coming == 0 || free < 0 || Time < nextEnemy)
            return;
        enemies[free] = new Enemy();
        coming--;
        nextEnemy = Time + lot.Next(pause * 7 / 10, pause * 13 / 10);
        revision++;
    }

    void Shoot()
    {
        if (
            Time < nextShot
            || enemies.Where(enemy => enemy is not null).MinBy(enemy => enemy!.Distance) is not { } nearest
        )
            return;
        revision++;
        if (bullets == 0)
        {
            // Without a magazine she has to look for bullets on the floor.
            nextShot = Time + (magazines > 0 ? ReloadTime : 3 * ReloadTime);
            magazines = Math.Max(0, magazines - 1);
            if (givers.TryDequeue(out var giver))
                (lastGiver, usedPresents) = (giver, usedPresents + 1);
            bullets = weapons[weapon].Bullets;
            return;
        }
        bullets--;
        nextShot = Time + weapons[weapon].Interval / (HasSecondToy ? 2 : 1);
        var hits = lot.NextSingle() < HitChance;
        var way = Array.IndexOf(enemies, nearest);
        LastShot = (Time, way, WayLeft(nearest), hits);
        if (!hits)
            return;
        enemies[way] = null;
        Freed[way] = (Time, WayLeft(nearest));
    }

    void Approach(Enemy enemy)
    {
        enemy.Distance -= (Speed + SpeedPerFloor * (Floor + level)) * Step / 1000;
        if (enemy.Distance > Near)
            return;
        enemy.Distance = Near;
        if (Time < enemy.NextBite)
            return;
        enemy.NextBite = Time + BiteTime;
        HitPoint = Math.Max(0, HitPoint - Bite);
        if (IsOver)
            FellAt ??= Time;
        revision++;
    }

    public ZombiePlayerInfo Tell() =>
        new()
        {
            PlayerRevisionNumber = revision + 1,
            RightWeaponID = (int)weapons[weapon].Weapon,
            RightBulletCount = bullets,
            RightBulletMaxCount = weapons[weapon].Bullets,
            HitPoint = HitPoint,
            EnemyCount = coming + enemies.Count(enemy => enemy is not null),
            MagazineCount = magazines,
            MagazineRevisionNumber = usedPresents,
            MagazineName = lastGiver,
            LeftWeaponID = HasSecondToy ? (int)SecondToy : 0,
            LeftBulletCount = bullets,
            LeftBulletMaxCount = weapons[weapon].Bullets,
            GachaRevisionNumber = newToys,
            GachaWeaponID = (int)lastToy,
        };
}

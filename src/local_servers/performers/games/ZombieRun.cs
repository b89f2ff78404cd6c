using Brevant.Live.Service;

namespace LocalServers.Performers;

/// The fight itself, in steps: who comes from where, whom she hits, and what that costs her. The same lot and the same gifts lead to the same end.
/// <param name="level">The first floor is as hard as that one.</param>
sealed class ZombieRun(Random lot, int floors, int floorTime, int level = 0)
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
        /// Of a floor: they come in this time, and then there is some left for the last of them.
        ComingTime = 22_000,
        QuietTime = 9_200,
        Healing = 35,
        FirstMagazines = 3;
    const float Far = 3.6f,
        Near = .55f,
        Speed = .42f,
        SpeedPerFloor = .05f,
        HitChance = .46f,
        Miss = .2f,
        Behind = .45f;

    sealed class Enemy
    {
        public float Angle,
            Distance = Far;
        public int NextBite;
    }

    readonly Enemy?[] enemies = new Enemy?[Slots];
    readonly (ZombieWeapon Weapon, int Bullets, int Interval)[] weapons =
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
        revision;

    public int Time { get; private set; }
    public int HitPoint { get; private set; } = MaxHitPoint;
    public bool IsOver => HitPoint <= 0;

    /// From 1 on; one more than there are when she is out.
    public int Floor => Time / floorTime + 1;

    /// Where each enemy is, and whether there is one.
    public (float Angle, float Distance)?[] Enemies =>
        [.. enemies.Select(enemy => enemy == null ? ((float, float)?)null : (enemy.Angle, enemy.Distance))];

    /// When it left her hand, and how far it goes.
    public (int At, float Angle, float Distance) LastShot { get; private set; } = (-FlightTime, 0, 0);

    /// A gift heals her, and has a magazine in it.
    public void Help()
    {
        if (IsOver)
            return;
        HitPoint = Math.Min(MaxHitPoint, HitPoint + Healing);
        magazines++;
        revision++;
    }

    public void Advance()
    {
        if (Time % floorTime == 0)
            BeginFloor();
        Time += Step;
        if (IsOver || Floor > floors)
            return;
        Come();
        Shoot();
        foreach (var enemy in enemies)
            if (enemy != null)
                Approach(enemy);
    }

    /// Who is left of the last floor stays behind. Each floor has a better weapon ready.
    void BeginFloor()
    {
        Array.Clear(enemies);
        var floor = Time / floorTime + level;
        pause = ComingTime / (FirstEnemies + MoreEnemies * floor);
        coming = (floorTime - QuietTime) / pause;
        nextEnemy = nextShot = Time + 1500;
        weapon = Math.Min(floor, weapons.Length - 1);
        bullets = weapons[weapon].Bullets;
        revision++;
    }

    void Come()
    {
        var free = Array.IndexOf(enemies, null);
        if (coming == 0 || free < 0 || Time < nextEnemy)
            return;
        // From both sides, a little from behind: their faces are seen, and no scenery hides them.
        var side = lot.NextSingle() * 2 - 1;
        enemies[free] = new Enemy { Angle = MathF.CopySign(MathF.PI / 2 + Math.Abs(side) * Behind, side) };
        coming--;
        nextEnemy = Time + lot.Next(pause * 7 / 10, pause * 13 / 10);
        revision++;
    }

    void Shoot()
    {
        if (Time < nextShot || enemies.Where(enemy => enemy != null).MinBy(enemy => enemy!.Distance) is not { } nearest)
            return;
        revision++;
        if (bullets == 0)
        {
            // Without a magazine she has to look for bullets on the floor.
            nextShot = Time + (magazines > 0 ? ReloadTime : 3 * ReloadTime);
            magazines = Math.Max(0, magazines - 1);
            bullets = weapons[weapon].Bullets;
            return;
        }
        bullets--;
        nextShot = Time + weapons[weapon].Interval;
        var hits = lot.NextSingle() < HitChance;
        LastShot = (Time, nearest.Angle + (hits ? 0 : Miss), nearest.Distance * (hits ? 1 : 2));
        if (hits)
            enemies[Array.IndexOf(enemies, nearest)] = null;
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
            EnemyCount = coming + enemies.Count(enemy => enemy != null),
            MagazineCount = magazines,
            GachaRevisionNumber = weapon,
            GachaWeaponID = (int)weapons[weapon].Weapon,
        };
}

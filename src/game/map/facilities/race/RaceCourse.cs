using Brevant.Net;

/// <summary>The simulation of the race, in fixed steps of a thirtieth of a second whatever the frame rate is. With the same `random`, the same keys at the same steps end in the same score. Without one, only what is placed there comes along the road.</summary>
public class RaceCourse(GameCenterRaceSetting setting, Random? random)
{
    public const int Lanes = 5;
    public const float Step = 1 / 30f;

    /// <summary>Distances from the car, in course units, at which things appear ahead and are removed behind.</summary>
    public const float Horizon = 700,
        Behind = -60;
    const int MiddleLane = 2;
    const float LaneWidth = 6.65f,
        CarWidth = 4.4f,
        CarLength = 11;

    /// <summary>Seconds that a change of lanes takes at first; faster cars change faster.</summary>
    const float ShiftTime = 0.2f;
    const float OwnSpeedMin = 0.2f,
        OwnSpeedMax = 1;

    /// <summary>Another car or a coin on the road.</summary>
    public class Thing
    {
        /// <summary>Which of the obstacles it is; -1 for a coin.</summary>
        public int Kind;
        public int Lane;
        public float Ahead,
            OwnSpeed;
        public bool IsCoin => Kind < 0;
        public bool IsGone;
    }

    readonly List<Thing> m_Things = [];
    float m_SinceFaster,
        m_SinceObstacle,
        m_SinceCoins;
    float m_FromX;
    int m_ShiftSteps,
        m_ShiftLeft;

    public IReadOnlyList<Thing> Things => m_Things;
    public float Speed { get; private set; } = setting.StartSpeed;
    public float Score { get; private set; }
    public float Way { get; private set; }
    public int Lane { get; private set; } = MiddleLane;
    public int Coins { get; private set; }
    public bool IsCrashed { get; private set; }

    /// <summary>True until the light is green: the road moves, the other cars keep their distance, and nothing counts.</summary>
    public bool IsWaiting { get; set; } = true;

    public bool IsShifting => m_ShiftLeft > 0;

    /// <summary>How far the car is from the middle of the road.</summary>
    public float X =>
        m_ShiftSteps == 0 ? XOf(Lane) : float.Lerp(m_FromX, XOf(Lane), Ease(1 - (float)m_ShiftLeft / m_ShiftSteps));

    public static float XOf(int lane) => (lane - MiddleLane) * LaneWidth;

    static float Ease(float share) => share * share * (3 - 2 * share);

    /// <summary>Changes to the lane on the left (-1) or the right (1); at the road's edge the car steers and stays. Returns false during another change and after a crash.</summary>
    public bool Shift(int side)
    {
        if (IsShifting || IsCrashed)
            return false;
        m_FromX = XOf(Lane);
        Lane = Math.Clamp(Lane + side, 0, Lanes - 1);
        m_ShiftLeft = m_ShiftSteps = Math.Max(1, (int)MathF.Round(ShiftTime * setting.StartSpeed / Speed / Step));
        return true;
    }

    /// <summary>Places the first cars, far enough ahead for the player to get used to the controls.</summary>
    public void PlaceFirst()
    {
        for (var ahead = Horizon; random is not null && ahead > Horizon / 2; ahead -= setting.EnemyPopDistance)
            AddObstacle(random, ahead);
    }

    public void Advance()
    {
        if (IsCrashed)
            return;
        Way += Speed;
        if (m_ShiftLeft > 0)
            m_ShiftLeft--;
        if (IsWaiting)
            return;
        foreach (var thing in m_Things)
            thing.Ahead -= Speed - thing.OwnSpeed;
        if (random is not null)
            Populate(random);
        GoFaster();
        Touch();
        m_Things.RemoveAll(thing => thing.IsGone || thing.Ahead < Behind);
        if (!IsCrashed)
            Score += Speed;
    }

    void GoFaster()
    {
        if (Speed >= setting.SpeedMax)
            return;
        m_SinceFaster += Speed;
        if (m_SinceFaster < Speed * setting.AccelerateInterval)
            return;
        m_SinceFaster = 0;
        Speed += setting.AccelerateValue;
    }

    void Populate(Random random)
    {
        m_SinceObstacle += Speed;
        if (m_SinceObstacle > setting.EnemyPopDistance)
        {
            m_SinceObstacle = 0;
            AddObstacle(random, Horizon);
        }
        m_SinceCoins += Speed;
        if (m_SinceCoins <= setting.CoinPopDistance)
            return;
        m_SinceCoins = 0;
        PlaceCoins(random.Next(Lanes), random.Next(setting.CoinCountMin, setting.CoinCountMax + 1));
    }

    /// <summary>Places a row of coins at the horizon.</summary>
    public void PlaceCoins(int lane, int count)
    {
        for (var i = 0; i < count; i++)
            m_Things.Add(
                new Thing
                {
                    Kind = -1,
                    Lane = lane,
                    Ahead = Horizon + i * setting.CoinPutInterval,
                }
            );
    }

    void AddObstacle(Random random, float ahead) =>
        PlaceObstacle(
            random.Next(Lanes),
            Choose(random),
            float.Lerp(OwnSpeedMin, OwnSpeedMax, random.NextSingle()),
            ahead
        );

    public void PlaceObstacle(int lane, int kind, float ownSpeed, float ahead) =>
        m_Things.Add(
            new Thing
            {
                Kind = kind,
                Lane = lane,
                Ahead = ahead,
                OwnSpeed = ownSpeed,
            }
        );

    int Choose(Random random)
    {
        var rates = setting.EnemyPopRateList;
        var left = random.NextSingle() * rates.Sum();
        for (var i = 0; i < rates.Length; i++)
            if ((left -= rates[i]) <= 0)
                return i;
        return rates.Length - 1;
    }

    /// <summary>Handles all that the car has hit in this step.</summary>
    void Touch()
    {
        foreach (var thing in m_Things)
        {
            if (
                thing.Ahead > CarLength
                || thing.Ahead < -CarLength - Speed
                || MathF.Abs(XOf(thing.Lane) - X) > CarWidth
            )
                continue;
            if (!thing.IsCoin)
            {
                IsCrashed = true;
                return;
            }
            thing.IsGone = true;
            Coins++;
            Score += setting.CoinPoint;
        }
    }
}

using Country;

namespace Brevant;

/// <summary>A flock of birds on the pavement ahead of the robot, which flies up when it comes. Lengths are in metres.</summary>
sealed class TownBirds(
    SceneObject parent,
    TownWays ways,
    TownModels models,
    Material material,
    Func<Spot, double, Vector3> toWorld
)
{
    const int Fewest = 5,
        Most = 9;

    /// <summary>How far ahead of a running robot they settle, and how far beside its way at most.</summary>
    const double Ahead = 130,
        Beside = 12,
        Apart = 4;

    /// <summary>They fly from a robot that is this near, and are forgotten when it is this far away.</summary>
    const double Shy = 17,
        Far = 160;

    /// <summary>Seconds between two flocks, while the robot runs.</summary>
    const float LeastPause = 2,
        LongestPause = 9;

    /// <summary>A robot that is slower than this isn't on its way, and a faster one has been put somewhere else.</summary>
    const double Running = 5,
        Jumping = 200;

    /// <summary>They are larger than their model, so that one sees them from behind the robot.</summary>
    const float Size = 2;

    const float FlightSeconds = 2.6f,
        Rise = 5,
        FlapsPerSecond = 7;
    const double Speed = 22;

    sealed class Bird(SceneObject shape, MeshRenderer renderer, Spot at, float luck)
    {
        public SceneObject Shape => shape;
        public MeshRenderer Renderer => renderer;
        public Spot At = at;

        /// <summary>From 0 to 1. The lucky ones are up a little later.</summary>
        public float Luck => luck;
        public Spot Way;
    }

    readonly List<Bird> m_Birds = [];
    TownWays.Way? m_Street;
    Spot m_Robot;

    /// <summary>Seconds since they flew up; below 0 while they sit.</summary>
    float m_Flight;
    float m_Pause = LeastPause;

    public void Step(Spot robot, bool isOpen, float seconds)
    {
        var run = (robot - m_Robot) * (1 / Math.Max(seconds, 1e-3));
        m_Robot = robot;
        if (m_Birds.Count > 0)
            Live(robot, run.Unit, isOpen, seconds);
        else if (isOpen && run.Length is > Running and < Jumping && (m_Pause -= seconds) < 0)
            Settle(robot + run.Unit * Ahead);
    }

    void Settle(Spot place)
    {
        if (ways.Past(place, Beside) is not { } street)
            return;
        m_Street = street;
        m_Flight = -1;
        var middle =
            Spot.Between(street.From, street.To, place.Along(street.From, street.To))
            + street.Ahead.Right * (street.Kind.Half() * (Dice.Range(0, 2) * 2 - 1));
        var luck = Dice.Range(0, 1000);
        for (var left = Dice.Range(Fewest, Most + 1); left > 0; left--)
            m_Birds.Add(Make(luck, middle + new Spot(Dice.Range(-1f, 1f), Dice.Range(-1f, 1f)) * Apart));
    }

    Bird Make(int luck, Spot at)
    {
        var shape = new SceneObject("Bird", parent);
        var renderer = shape.Add<MeshRenderer>();
        renderer.Mesh = models.Find("Bird", 0)!.Near;
        renderer.Material = material;
        renderer.SetValues(TownLooks.All[TownLooks.OfThing(ThingKind.Car, luck)]);
        shape.Transform.Rotation = Rotations.FromAngles(new(0, Dice.Range(0f, 360f), 0));
        return new(shape, renderer, at, Dice.Range(0f, 1f));
    }

    void Live(Spot robot, Spot ahead, bool isOpen, float seconds)
    {
        var isSitting = m_Flight < 0;
        if (isSitting && m_Birds.Exists(bird => (bird.At - robot).Length < Shy))
            FlyUp(robot, ahead);
        else if (!isSitting)
            m_Flight += seconds;
        if (!isOpen || m_Flight > FlightSeconds || (m_Birds[0].At - robot).Length > Far)
        {
            Forget();
            return;
        }
        foreach (var bird in m_Birds)
            Show(bird, seconds);
    }

    void FlyUp(Spot robot, Spot ahead)
    {
        m_Flight = 0;
        foreach (var bird in m_Birds)
        {
            bird.Way = ((bird.At - robot).Unit + ahead * (.5 + bird.Luck)).Unit;
            bird.Renderer.Mesh = models.Find("BirdUp", 0)!.Near;
        }
        SoundManager.I.PlaySe(SoundId.SE.MapEnvContactLeafNormal, pitch: 1.5f);
    }

    void Show(Bird bird, float seconds)
    {
        const float scale = GoogleMapManager.MapScale_x * Size;
        // in the air each has its own pace, on the ground it pecks now and then
        float air = Math.Max(m_Flight - bird.Luck * .3f, 0),
            beat = MathF.Sin((Clock.Time * FlapsPerSecond + bird.Luck) * MathF.Tau);
        bird.At += bird.Way * (air > 0 ? Speed * seconds : 0);
        var body = bird.Shape.Transform;
        body.Position =
            toWorld(bird.At, m_Street!.HeightAt(bird.At))
            + Vector3.UnitY * (scale * Rise * air * (.7f + bird.Luck * .6f));
        if (air > 0)
            body.Rotation = Rotations.Look(new((float)bird.Way.X, .3f, -(float)bird.Way.Y), Vector3.UnitY);
        var size = scale * Math.Clamp((FlightSeconds - m_Flight) * 2, 0, 1);
        var isPecking = air == 0 && MathF.Sin(Clock.Time * (1.5f + bird.Luck) + bird.Luck * 9) > .6f;
        body.LocalScale = new Vector3(
            size,
            size
                * (
                    air > 0 ? .8f + .6f * beat
                    : isPecking ? .7f
                    : 1
                ),
            size
        );
    }

    void Forget()
    {
        foreach (var bird in m_Birds)
            bird.Shape.Destroy();
        m_Birds.Clear();
        m_Pause = Dice.Range(LeastPause, LongestPause);
    }
}

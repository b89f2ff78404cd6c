namespace Brevant;

/// <summary>A house, a tree or a thing that shrinks into the ground and springs up again.</summary>
sealed class DuckingHouse(CrowdGroup group, int index, TownPlan.House house)
{
    const float Lowest = 0.06f,
        SinksBelow = 0.15f,
        SinksDeep = 0.5f,
        EyeLine = 1.6f,
        Stiffness = 170,
        Damping = 15;

    readonly float m_FullHeight = group.Places[index].M22;
    Vector3 m_At = house.At;
    float m_Share = 1,
        m_Speed;

    public Vector3 At => m_At;

    /// <summary>From the house's middle to its farthest corner.</summary>
    public float Radius { get; } = house.HalfSize.Length();

    /// <summary>Whether a way over the ground leads through the house or the tree's crown, as wide as `margin` to either side.</summary>
    public bool StandsOn(Vector3 from, Vector3 to, float margin)
    {
        // seen from the house, with its front ahead
        Vector2 start = Turned(from),
            way = Turned(to) - start;
        return Crosses(start, way, house.HalfSize + new Vector2(margin));
    }

    /// <summary>Whether somebody at this place treads on the house's foot.</summary>
    public bool IsTrodOn(Vector3 at, float margin) => IsTrodOn(at, at, margin);

    /// <summary>The same for somebody who goes from here to there.</summary>
    public bool IsTrodOn(Vector3 from, Vector3 to, float margin)
    {
        var start = Turned(from);
        return Crosses(start, Turned(to) - start, house.HalfSize * house.Foot + new Vector2(margin));
    }

    /// <summary>Whether a line from `start` along `way` crosses the rectangle round the origin with these half sizes.</summary>
    public static bool Crosses(Vector2 start, Vector2 way, Vector2 half)
    {
        float first = 0,
            last = 1;
        return Cut(start.X, way.X, half.X, ref first, ref last) && Cut(start.Y, way.Y, half.Y, ref first, ref last);
    }

    Vector2 Turned(Vector3 place)
    {
        var off = new Vector2(place.X - m_At.X, place.Z - m_At.Z);
        return new(Vector2.Dot(off, new(house.Front.Y, -house.Front.X)), Vector2.Dot(off, house.Front));
    }

    static bool Cut(float from, float way, float half, ref float first, ref float last)
    {
        if (MathF.Abs(way) < 1e-5f)
            return MathF.Abs(from) < half;
        float enter = (-half - from) / way,
            leave = (half - from) / way;
        first = Math.Max(first, Math.Min(enter, leave));
        last = Math.Min(last, Math.Max(enter, leave));
        return first < last;
    }

    /// <summary>What was built where the house stands. Once it is gone, the house comes back.</summary>
    public IMapClearing? Site { get; set; }

    public bool IsCleared => Site.Exists();

    /// <summary>One sees the robot over the house.</summary>
    public bool IsLow => house.Height < EyeLine;

    /// <summary>The house stands as it was built.</summary>
    public bool IsAtRest => m_Share == 1 && m_Speed == 0;

    public void Move(Vector3 offset) => m_At += offset;

    public void Step(bool ducks, float seconds)
    {
        if (!ducks && IsAtRest)
            return;
        var wanted = ducks ? Lowest : 1;
        // a slow frame is cut into short steps, or it would throw the house into the air
        for (; seconds > 0; seconds -= 0.01f)
        {
            var step = Math.Min(seconds, 0.01f);
            m_Speed += ((wanted - m_Share) * Stiffness - m_Speed * Damping) * step;
            m_Share = Math.Max(m_Share + m_Speed * step, 0.02f);
        }
        if (!ducks && Math.Abs(m_Share - 1) < 0.003f && Math.Abs(m_Speed) < 0.02f)
        {
            m_Share = 1;
            m_Speed = 0;
        }
        // the roof goes under the ground too
        var sunk = 1 - Math.Clamp((m_Share - Lowest) / SinksBelow, 0, 1);
        group.Places[index].M22 = m_FullHeight * m_Share;
        group.Places[index].M42 = m_At.Y - sunk * (house.Height * Lowest + SinksDeep);
    }
}

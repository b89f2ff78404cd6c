namespace Brevant;

/// <summary>Leads through a dungeon to a place in it, round its walls.</summary>
sealed class InsideWay
{
    /// <summary>World units between the places of the search, and the room that the robot needs at each.</summary>
    const float Step = 2,
        Room = 0.8f;

    /// <summary>More places than the largest dungeon has, and how many of them the arrow looks ahead.</summary>
    const int MostPlaces = 6000,
        Farthest = 40;

    const int Walls = 1 << (int)Layer.Default;

    static readonly (int X, int Z)[] s_Steps = [(0, 1), (1, 0), (0, -1), (-1, 0)];

    /// <summary>From each place the next one towards the goal, counted from there. Places at a wall have one too, since the robot may brush along it.</summary>
    readonly Dictionary<(int X, int Z), (int X, int Z)> m_Next = [];
    readonly List<Collider> m_Near = [];
    Vector3? m_Goal;
    (int X, int Z) m_Here;
    Vector3 m_Ahead;

    /// <summary>The farthest point of the way that the robot can walk to straight on; the goal itself if no wall lies between, or no way leads there.</summary>
    public Vector3 Next(Vector3 here, Vector3 goal)
    {
        var isOther = m_Goal is not { } known || (known - goal).Length() > Step;
        if (isOther)
        {
            m_Goal = goal;
            Search();
        }
        var place = PlaceAt(here);
        if (isOther || place != m_Here)
            (m_Here, m_Ahead) = (place, Look(here, place));
        return m_Ahead;
    }

    Vector3 Look(Vector3 here, (int X, int Z) place)
    {
        var ahead = m_Goal!.Value;
        if (IsOpen(here, ahead))
            return ahead;
        for (var k = 0; k < Farthest && m_Next.TryGetValue(place, out var next) && next != place; k++)
        {
            place = next;
            if (k == 0 || IsOpen(here, PositionOf(place)))
                ahead = PositionOf(place);
        }
        return ahead;
    }

    /// <summary>Goes out from the goal to all places from which it can be reached.</summary>
    void Search()
    {
        m_Next.Clear();
        m_Next.Add((0, 0), (0, 0));
        var left = new Queue<(int X, int Z)>([(0, 0)]);
        while (left.TryDequeue(out var place) && m_Next.Count < MostPlaces)
            foreach (var (x, z) in s_Steps)
            {
                var next = (place.X + x, place.Z + z);
                if (m_Next.TryAdd(next, place) && IsFree(PositionOf(next)))
                    left.Enqueue(next);
            }
    }

    bool IsFree(Vector3 place)
    {
        Physics.InSphere(place + Vector3.UnitY, Room, m_Near, Walls);
        return m_Near.TrueForAll(thing => thing.IsTrigger);
    }

    static bool IsOpen(Vector3 from, Vector3 to)
    {
        var way = (to - from) with { Y = 0 };
        return !Physics.Ray(from + Vector3.UnitY, way, out _, way.Length(), Walls, triggersToo: false);
    }

    (int X, int Z) PlaceAt(Vector3 position)
    {
        var way = (position - m_Goal!.Value) / Step;
        return ((int)MathF.Round(way.X), (int)MathF.Round(way.Z));
    }

    Vector3 PositionOf((int X, int Z) place) => m_Goal!.Value + new Vector3(place.X, 0, place.Z) * Step;
}

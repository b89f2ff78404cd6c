/// <summary>Keeps the robot out of the walls of dungeons and facilities: it slides along them.</summary>
public class MapPlayerPosAjuster : Component
{
    /// <summary>World units, half the robot's head: it never comes nearer to a wall, since a ray from inside it would meet nothing.</summary>
    const float Radius = 0.4f;
    const int MostWalls = 10;

    /// <summary>World units to each side in which the robot looks for a way round what it runs against, and past its end.</summary>
    const int FarthestEnd = 4;
    const float Past = 1.5f;

    /// <summary>Below this share of a step the robot runs on the spot.</summary>
    const float OnTheSpot = 0.2f;

    /// <summary>Where the robot comes to; it stays where it is when no place on the way is free. With `goesRound` it doesn't stop straight before a narrow thing.</summary>
    public Vector3 CheckHitWallStart(Vector3 previous, Vector3 next, bool goesRound = false)
    {
        var place = SlideAlong(previous, next);
        var way = (next - previous) with { Y = 0 };
        if (!goesRound || ((place - previous) with { Y = 0 }).Length() >= way.Length() * OnTheSpot)
            return place;
        var aside = new Vector3(way.Z, 0, -way.X).Unit();
        for (var end = 1; end <= FarthestEnd; end++)
            foreach (var side in (ReadOnlySpan<Vector3>)[aside, -aside])
                if (IsFree(default, side * end) && IsFree(side * end, way.Unit() * Past))
                    return SlideAlong(previous, previous + side * way.Length());
        return place;
    }

    /// <summary>`from` is seen from the robot.</summary>
    bool IsFree(Vector3 from, Vector3 way) =>
        !Meets(Transform.Position + Vector3.UnitY + from, way, way.Length(), out _);

    static bool Meets(Vector3 eye, Vector3 way, float reach, out Hit hit) =>
        Physics.Ray(eye, way, out hit, reach, 1 << (int)Brevant.Layer.Default, triggersToo: false);

    Vector3 SlideAlong(Vector3 previous, Vector3 next)
    {
        var eye = Transform.Position + Vector3.UnitY;
        for (var wall = 0; wall < MostWalls; wall++)
        {
            var way = next - previous;
            if (!Meets(eye, way, way.Length() + Radius, out var hit))
                return next;
            // The robot stays this far off the wall's plane, seen from the height of its eye.
            next += hit.Normal * (Vector3.Dot(hit.Point - next, hit.Normal) + Radius);
        }
        return previous;
    }
}

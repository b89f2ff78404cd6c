/// <summary>Keeps the robot out of the walls of dungeons and facilities: it slides along them.</summary>
public class MapPlayerPosAjuster : Component
{
    /// <summary>World units that the robot keeps from a wall, half the width of its head. From inside a wall a ray wouldn't hit it.</summary>
    const float Radius = 0.4f;
    const int MostWalls = 10;

    /// <summary>How far to each side the robot looks for a way round an obstacle, and how far past the obstacle's end it then aims. World units.</summary>
    const int FarthestEnd = 4;
    const float Past = 1.5f;

    /// <summary>When walls leave less than this share of a step, the robot counts as blocked.</summary>
    const float OnTheSpot = 0.2f;

    /// <summary>Returns where a step from `previous` to `next` ends; that is `previous` when no place on the way is free. With `goesRound` the robot walks round a narrow obstacle instead of stopping in front of it.</summary>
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

    /// <summary>`from` is relative to the robot.</summary>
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
            // Keeps the robot at `Radius` from the wall's plane, at the height of its eyes.
            next += hit.Normal * (Vector3.Dot(hit.Point - next, hit.Normal) + Radius);
        }
        return previous;
    }
}

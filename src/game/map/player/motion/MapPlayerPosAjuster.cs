/// Keeps the robot out of the walls of dungeons and facilities: it slides along them.
public class MapPlayerPosAjuster : Component
{
    /// World units: he never comes nearer to a wall, since a ray from inside it would meet nothing.
    const float Radius = 0.2f;
    const int MostWalls = 10;

    /// Where he is when no place is free on the way.
    public Vector3 CheckHitWallStart(Vector3 previous, Vector3 next)
    {
        var eye = Transform.Position + Vector3.UnitY;
        for (var wall = 0; wall < MostWalls; wall++)
        {
            var way = next - previous;
            var reach = way.Length() + Radius;
            if (!Physics.Ray(eye, way, out var hit, reach, 1 << (int)Brevant.Layer.Default, triggersToo: false))
                return next;
            // Off the wall's plane, seen from the height of the eye.
            next += hit.Normal * (Vector3.Dot(hit.Point - next, hit.Normal) + Radius);
        }
        return previous;
    }
}

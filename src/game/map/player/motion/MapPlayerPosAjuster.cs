/// Keeps the robot out of the walls of dungeons and facilities: it slides along them.
public class MapPlayerPosAjuster : Component
{
    const float Radius = 0.2f;
    const int MostWalls = 100;

    public Vector3 CheckHitWallStart(Vector3 previous, Vector3 next)
    {
        var eye = Transform.Position + Vector3.UnitY;
        for (var wall = 0; wall < MostWalls; wall++)
        {
            var way = next - previous;
            if (!Physics.Ray(eye, way, out var hit, way.Length(), 1 << (int)Brevant.Layer.Default, triggersToo: false))
                break;
            // Off the wall's plane, seen from the height of the eye.
            next += hit.Normal * (Vector3.Dot(hit.Point - next, hit.Normal) + Radius);
        }
        return next;
    }
}

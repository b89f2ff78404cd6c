namespace Brevant;

/// <summary>Keeps the line of sight from the camera to the robot free: walls that are in its way fade.</summary>
public class MapCameraObjectHit : Component
{
    /// <summary>A wall fades when its middle is within this many world units of the line of sight.</summary>
    const float Room = 4;

    readonly List<MapHitObjectController> m_Objects = [];

    /// <summary>Adds all walls below `root` but those that are marked to stay.</summary>
    public void Init(SceneObject root)
    {
        foreach (var wall in root.GetAllInChildren<MapUnvisualizeObject>())
            if (!MapDungeonTransparentIgnore.IsIgnoreObject(wall.Object))
                m_Objects.Add(wall.Object.GetOrAdd<MapHitObjectController>());
    }

    public void Look(Vector3 eye, Vector3 robot)
    {
        var (from, way) = (new Vector2(eye.X, eye.Z), new Vector2(robot.X - eye.X, robot.Z - eye.Z));
        foreach (var wall in m_Objects)
        {
            var at = new Vector2(wall.Transform.Position.X, wall.Transform.Position.Z) - from;
            var share = Vector2.Dot(at, way) / way.LengthSquared();
            if (share is > -0.6f and < 0.95f && Vector2.Distance(at, way * share) < Room)
                wall.Hide();
            else
                wall.Show();
        }
    }
}

namespace Brevant;

/// Keeps the view from the camera to the robot free: what stands between them makes room.
public class MapCameraObjectHit : Component
{
    /// World units from the line of sight to the middle of a wall.
    const float Room = 4;

    /// The same for shops.
    public const float HouseRoom = 2.4f;

    /// Of the way from the camera to the robot: walls behind him stay, houses sink when he is in them.
    const float First = -0.6f,
        LastWall = 0.95f,
        LastHouse = 1.1f;

    record Obstacle(MapHitObjectController Thing, float Room, float Last);

    readonly List<Obstacle> m_Objects = [];

    /// All walls below `root`.
    public void Init(SceneObject root)
    {
        foreach (var wall in root.GetAllInChildren<MapUnvisualizeObject>())
            m_Objects.Add(new(wall.Object.GetOrAdd<MapHitObjectController>(), Room, LastWall));
    }

    /// `room` is from its middle to its front.
    public void AddHouse(SceneObject house, float room) =>
        m_Objects.Add(new(house.GetOrAdd<MapHitObjectController>(), room, LastHouse));

    public void Look(Vector3 eye, Vector3 robot)
    {
        m_Objects.RemoveAll(obstacle => !obstacle.Thing.Exists());
        var (from, way) = (new Vector2(eye.X, eye.Z), new Vector2(robot.X - eye.X, robot.Z - eye.Z));
        foreach (var (thing, room, last) in m_Objects)
        {
            var at = new Vector2(thing.Transform.Position.X, thing.Transform.Position.Z) - from;
            var share = Vector2.Dot(at, way) / way.LengthSquared();
            if (share > First && share < last && Vector2.Distance(at, way * share) < room)
                thing.Hide();
            else
                thing.Show();
        }
    }
}

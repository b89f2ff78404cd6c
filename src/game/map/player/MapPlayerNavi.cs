using Brevant;
using Quorix.SimpleEvent;

/// <summary>Two arrows around the robot: to the player's destination, and to the enemy that the story asks for.</summary>
public class MapPlayerNavi : Component
{
    const float ArrowFar = 6;

    /// <summary>Degrees by which the arrows' circle leans towards the camera, so that they can be read on each side of the robot.</summary>
    const float Tilt = 30;

    /// <summary>An arrow that points towards the camera is raised by this, so that it doesn't hide the robot's head.</summary>
    const float LiftBehind = 4.5f;

    /// <summary>Width of a text such as 166m.</summary>
    const float UsualWidth = 75;

    SceneObject m_Root,
        m_DestNaviRoot,
        m_EnemyNaviRoot;
    Transform m_DestNaviTriangle;
    Text m_Distance,
        m_EnemyDistance;
    IMapDestinationListener? m_DestinationListener;

    /// <summary>Distances are hidden until this time, since toasts for what the robot has picked up take their place.</summary>
    float m_LootUntil;

    [NonSerialized]
    Transform m_Camera;

    public void Setup(IMapDestinationListener? destinations, IDispatcher dispatcher, Camera camera)
    {
        m_DestinationListener = destinations;
        m_Camera = camera.Transform;
        MapBillboard.Attach(m_Distance.Object.Parent!, camera.Transform);
        MapBillboard.Attach(m_EnemyDistance.Object.Parent!, camera.Transform);
        dispatcher.Bind(this);
        m_Distance.Value = "";
        m_DestNaviTriangle.LocalPosition = m_DestNaviTriangle.LocalPosition with { Z = ArrowFar };
        m_EnemyNaviRoot.ActiveSelf = false;
    }

    /// <summary>The world position of the distance that is shown; null while there is none.</summary>
    public Vector3? DistancePlace => PlaceOf(m_EnemyDistance) ?? PlaceOf(m_Distance);

    static Vector3? PlaceOf(Text distance) =>
        distance is { Enabled: true, Value: not "", Object.Active: true } ? distance.Transform.Position : null;

    public void ActivateRoot(bool isShow) => m_Root.ActiveSelf = isShow;

    public void ShowEnemyNavi(bool isShow) => m_EnemyNaviRoot.ActiveSelf = isShow;

    public void HideDestNavi() => m_DestNaviRoot.ActiveSelf = false;

    /// <summary>Points to the next place on the way to the destination.</summary>
    public void UpdateDestNavi(Vector3 next)
    {
        m_DestNaviRoot.ActiveSelf = true;
        m_Distance.Value = MapMathUtil.GetDistanceByUnit(m_DestinationListener!.GetRouteDistance());
        Turn(m_DestNaviRoot.Transform, next, m_Distance);
    }

    /// <summary>Points to a place inside a dungeon; null hides the arrow.</summary>
    public void UpdateInsideNavi(Vector3? goal)
    {
        m_EnemyNaviRoot.ActiveSelf = false;
        m_DestNaviRoot.ActiveSelf = goal is not null;
        m_Distance.Value = "";
        Turn(m_DestNaviRoot.Transform, goal ?? default, m_Distance);
    }

    /// <summary>Shows the enemy's distance, and points to the next place on the way there.</summary>
    public void UpdateEnemyNavi(Vector3 enemy, Vector3 next)
    {
        var metres = Vector3.Distance(enemy, Transform.Position) / GoogleMapManager.MapScale_x;
        m_EnemyDistance.Value = MapMathUtil.GetDistanceByUnit(metres);
        Turn(m_EnemyNaviRoot.Transform, next, m_EnemyDistance);
    }

    void Turn(Transform arrow, Vector3 target, Text distance)
    {
        distance.Enabled = Clock.Time >= m_LootUntil;
        var way = target - Transform.Position;
        if (way.LengthSquared() == 0)
            return;
        var seenFrom = m_Camera.Angles.Y;
        var turn = Rotations.Yaw(way) - seenFrom;
        arrow.Rotation =
            Rotations.FromAngles(new Vector3(-Tilt, seenFrom, 0)) * Rotations.FromAngles(new Vector3(0, turn, 0));
        var behind = (1 - MathF.Cos(turn * MathF.PI / 180)) / 2;
        arrow.LocalPosition = Vector3.UnitY * (LiftBehind * behind);
        // The longer a distance is, the more it is moved towards the robot, so that it doesn't reach under the buttons.
        var surplus = MathF.Max(0, distance.SizeOf(distance.Value).X - UsualWidth);
        distance.Box.Anchored = new Vector2(-MathF.Sin(turn * MathF.PI / 180) * surplus / 2, distance.Box.Anchored.Y);
    }

    [EventHandler(MapPlayerDropController.Event.CreateToast)]
    void OnLoot() =>
        m_LootUntil = MathF.Max(m_LootUntil, Clock.Time + MapToastManager.WaitTime) + MapToastManager.WaitTime;

    [EventHandler(MapJumpController.Event.MapJump)]
    void OnMapJump() => m_DestinationListener?.UpdatePlayerNearPosition();
}

using Brevant;
using Quorix.SimpleEvent;

/// Two arrows round the robot: to where the player wants to go, and to the enemy that the story wants.
public class MapPlayerNavi : Component
{
    const float ArrowFar = 6;

    SceneObject m_Root,
        m_DestNaviRoot,
        m_EnemyNaviRoot;
    Transform m_DestNaviTriangle;
    Text m_Distance;
    IMapDestinationListener? m_DestinationListener;

    /// Inside a dungeon: what it leads to there.
    Vector3? m_InsideDungeonPosition;

    public void Setup(IMapDestinationListener? destinations, IDispatcher dispatcher, Camera camera)
    {
        m_DestinationListener = destinations;
        MapBillboard.Attach(m_Distance.Object.Parent!, camera.Transform);
        dispatcher.Bind(this);
        m_Distance.Value = "";
        m_DestNaviTriangle.LocalPosition = m_DestNaviTriangle.LocalPosition with { Z = ArrowFar };
        m_EnemyNaviRoot.ActiveSelf = false;
    }

    public void ActivateRoot(bool isShow) => m_Root.ActiveSelf = isShow;

    public void ShowEnemyNavi(bool isShow) => m_EnemyNaviRoot.ActiveSelf = isShow;

    public void UpdateDestNavi(bool isEnemyNavi)
    {
        m_DestNaviRoot.ActiveSelf = !isEnemyNavi && m_DestinationListener?.MapDestination != null;
        if (m_DestinationListener?.MapDestination == null)
            return;
        Turn(m_DestNaviRoot.Transform, m_InsideDungeonPosition ?? m_DestinationListener.GetPlayerNearPosition());
        m_Distance.Value = MapMathUtil.GetDistanceByUnit(m_DestinationListener.GetRouteDistance());
    }

    public void UpdateEnemyNavi(Vector3 enemy) => Turn(m_EnemyNaviRoot.Transform, enemy);

    void Turn(Transform arrow, Vector3 target)
    {
        var way = target - Transform.Position;
        if (way.LengthSquared() > 0)
            arrow.Angles = new Vector3(0, MathF.Atan2(way.X, way.Z) * 180 / MathF.PI, 0);
    }

    [EventHandler(MapJumpController.Event.MapJump)]
    void OnEscapeDungeon()
    {
        m_InsideDungeonPosition = null;
        m_DestNaviTriangle.Object.ActiveSelf = m_Distance.Object.ActiveSelf = true;
        m_DestinationListener?.UpdatePlayerNearPosition();
    }
}

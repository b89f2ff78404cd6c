using Brevant;
using Quorix.SimpleEvent;

/// Knows what is near the robot, and where he wants to go.
public class MapObjectRaderController : Component
{
    public enum ReceiveEvent
    {
        /// With an `IMapRaderObject`, once it stands in the world.
        Add = 0,
    }

    public enum IconType
    {
        Destination = 0,
        RecoverySpot = 1,
        TreasureBox = 2,
        QuestTreasureBox = 3,
        LocalEnemyL = 4,
        SignBoard = 5,
        LocalSignBoard = 6,
        MapItem = 7,
        Convenience = 8,
    }

    readonly List<IMapRaderObject> m_Objects = [];
    UIMapObjectRader m_RaderUI;

    [NonSerialized]
    IDispatcher? m_Dispatcher;
    IGoogleMapServiceCoord m_Coord;
    IMapPlayerListener? m_PlayerListener;
    IMapDestinationListener? m_DestinationListener;

    /// World units.
    float m_AreaRadius,
        m_DungeonAreaRadius;
    bool m_IsDungeon;

    public void Init(IDispatcher dispatcher, IGoogleMapServiceCoord coord)
    {
        m_Dispatcher = dispatcher;
        m_Dispatcher.Bind(this);
        m_Coord = coord;
        m_AreaRadius = MasterDataManager.I.GetTmpDataFromKey("RaderAreaRadius") * GoogleMapManager.MapScale_x;
        m_DungeonAreaRadius = MasterDataManager.I.GetTmpDataFromKey("DungeonRaderAreaRadius");
    }

    public void SetListener(IMapPlayerListener player, IMapDestinationListener destination)
    {
        m_PlayerListener = player;
        m_DestinationListener = destination;
    }

    protected override void OnDestroyed() => m_Dispatcher?.Unbind(this);

    [EventHandler(ReceiveEvent.Add)]
    void AddObject(IMapRaderObject thing) => m_Objects.Add(thing);

    [EventHandler(MapDungeonManager.Event.GoDungeon)]
    void OnGoDungeon() => m_IsDungeon = true;

    [EventHandler(MapDungeonManager.Event.EscapeDungeon)]
    [EventHandler(GoogleMapManager.Event.MapJump)]
    void OnEscapeDungeon() => m_IsDungeon = false;

    [EventHandler(MapFacilityManager.Event.Start)]
    void OnFacilityStart() => m_RaderUI.SetActiveIconRoot(false);

    [EventHandler(MapFacilityManager.Event.Finish)]
    void OnFacilityFinish() => m_RaderUI.SetActiveIconRoot(true);

    [EventHandler(MapControllerCameraInput.Event.UpdateTargetCamera)]
    void OnCameraMoved(Transform camera) => m_RaderUI.SetCameraAngle(camera.Angles.Y);

    /// Everything may move, the ground's origin too.
    protected override void OnLateFrame()
    {
        if (m_PlayerListener == null)
            return;
        m_Objects.RemoveAll(static thing => thing.IsDestroyed);
        m_RaderUI.Begin(
            m_PlayerListener.PlayerPos,
            m_PlayerListener.PlayerRot.Y,
            m_IsDungeon ? m_DungeonAreaRadius : m_AreaRadius
        );
        foreach (var thing in m_Objects)
            if (thing.IsOnRader)
                m_RaderUI.Show(thing.RaderType, thing.RaderPosition, thing.RaderColor);
        ShowDestination();
        m_RaderUI.End();
    }

    /// Beyond the edge an arrow points along the way.
    void ShowDestination()
    {
        if (m_IsDungeon || m_DestinationListener?.MapDestination is not { IsEnemyTarget: false } destination)
            return;
        var place = m_Coord.FromLatLngToVector3(destination.LatLng, true);
        if (!m_RaderUI.Show(IconType.Destination, place, Color.White))
            m_RaderUI.PointTo(m_DestinationListener.GetPlayerNearPosition());
    }
}

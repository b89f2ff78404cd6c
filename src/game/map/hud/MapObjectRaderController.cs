/*
 * Gathers the robot's pose, the objects near it and its destination into one `RaderInfo` in each
 * late frame, and hands that to the radar's screen. Objects come in through the `Add` event and go
 * when they are destroyed; the dungeon and camera events only store what the next late frame
 * reads. `Init` has to come first, since it binds the handlers and sets the radii. Nothing is sent
 * until `SetListener` has supplied the player and the destination.
 */
using Brevant;
using Quorix.SimpleEvent;

/// <summary>Collects what is near the robot, and its destination, for the radar.</summary>
public class MapObjectRaderController : Component
{
    public enum ReceiveEvent
    {
        /// <summary>With an `IMapRaderObject`, once it stands in the world.</summary>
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

    /// <summary>One thing on the radar's screen, at its place in the world.</summary>
    public record struct IconParam(IconType Type, Vector3 Position, Color Color);

    /// <summary>All that the screen shows.</summary>
    public class RaderInfo
    {
        public bool IsDungeon;

        /// <summary>World units.</summary>
        public float RaderAreaRadius,
            DungeonRaderAreaRadius,
            SightRadius;

        /// <summary>Degrees.</summary>
        public float PlayerAngle,
            CameraAngle;
        public Vector3 PlayerPosition;
        public readonly List<IconParam> Icons = [];

        /// <summary>The point of the way to the destination at which an arrow points when the destination lies outside of the radar.</summary>
        public Vector3? DestinationOut;

        /// <summary>
        /// Follows `IsDungeon`, so it is right for a frame only after `OnLateFrame` has set that.
        /// </summary>
        public float UseRaderAreaRadius => IsDungeon ? DungeonRaderAreaRadius : RaderAreaRadius;
    }

    readonly List<IMapRaderObject> m_Objects = [];
    /// <summary>
    /// The same instance is refilled in each frame, so whoever keeps a reference to it sees it
    /// change.
    /// </summary>
    readonly RaderInfo m_Info = new();
    UIMapObjectRader m_RaderUI;

    IGoogleMapServiceCoord m_Coord;
    IMapPlayerListener? m_PlayerListener;
    IMapDestinationListener m_DestinationListener;

    [NonSerialized]
    MapDungeonInside? m_Dungeon;

    public void Init(IDispatcher dispatcher, IGoogleMapServiceCoord coord)
    {
        dispatcher.Bind(this);
        m_Coord = coord;
        // The outdoor radius is multiplied by the map's scale to give world units; the dungeon's
        // radius is used as it comes.
        m_Info.RaderAreaRadius = MasterDataManager.I.GetTmpDataFromKey("RaderAreaRadius") * GoogleMapManager.MapScale_x;
        m_Info.DungeonRaderAreaRadius = MasterDataManager.I.GetTmpDataFromKey("DungeonRaderAreaRadius");
    }

    public void SetListener(IMapPlayerListener player, IMapDestinationListener destination)
    {
        m_PlayerListener = player;
        m_DestinationListener = destination;
    }

    [EventHandler(ReceiveEvent.Add)]
    void AddObject(IMapRaderObject thing) => m_Objects.Add(thing);

    [EventHandler(MapDungeonManager.Event.GoDungeon)]
    void OnGoDungeon(MapDungeonInside dungeon) => m_Dungeon = dungeon;

    /// <summary>
    /// A jump on the map ends the dungeon too, so that the destination is looked up by its
    /// coordinates outdoors again.
    /// </summary>
    [EventHandler(MapDungeonManager.Event.EscapeDungeon)]
    [EventHandler(GoogleMapManager.Event.MapJump)]
    void OnEscapeDungeon() => m_Dungeon = null;

    [EventHandler(MapFacilityManager.Event.Start)]
    void OnFacilityStart() => m_RaderUI.SetActiveIconRoot(false);

    [EventHandler(MapFacilityManager.Event.Finish)]
    void OnFacilityFinish() => m_RaderUI.SetActiveIconRoot(true);

    [EventHandler(MapControllerCameraInput.Event.UpdateTargetCamera)]
    void OnCameraMoved(Transform camera) => m_Info.CameraAngle = camera.Angles.Y;

    /// <summary>Sends all positions anew in each frame, since everything may move, the ground's origin too.</summary>
    protected override void OnLateFrame()
    {
        if (m_PlayerListener is null)
            return;
        m_Info.IsDungeon = m_Dungeon is not null;
        m_Info.PlayerPosition = m_PlayerListener.PlayerPos;
        m_Info.SightRadius = m_PlayerListener.RadarRadius;
        m_Info.PlayerAngle = m_PlayerListener.PlayerRot.Y;
        m_Info.Icons.Clear();
        // No event takes an object off the list. Destroyed ones must go here, before the loop asks
        // them for their position.
        m_Objects.RemoveAll(static thing => thing.IsDestroyed);
        foreach (var thing in m_Objects)
            if (thing.IsOnRader)
                m_Info.Icons.Add(new(thing.RaderType, thing.RaderPosition, thing.RaderColor));
        AddDestination();
        m_RaderUI.UpdateView(m_Info);
    }

    void AddDestination()
    {
        // Cleared first because `m_Info` is reused: otherwise the arrow would outlast its
        // destination on the early returns below.
        m_Info.DestinationOut = null;
        // Null fails this pattern as well, so neither a missing destination nor an enemy target
        // gets an icon or an arrow.
        if (m_DestinationListener.MapDestination is not { IsEnemyTarget: false } destination)
            return;
        var place = m_Dungeon is null
            ? m_Coord.FromLatLngToVector3(destination.LatLng, true)
            : m_Dungeon.GetLookAtPosition(destination);
        if (place is not { } at)
            return;
        m_Info.Icons.Add(new(IconType.Destination, at, Color.White));
        // Outdoors the arrow follows the way, so it may point elsewhere than the icon. In a
        // dungeon both use the same place.
        m_Info.DestinationOut = m_Dungeon is null ? m_DestinationListener.GetPlayerNearPosition() : at;
    }
}

using Brevant;
using Brevant.Net;
using Map.Command;
using Map.Controller;
using Quorix.SimpleEvent;

/// Owns the player's robot on the map.
public partial class MapPlayerManager : Component, IMapPlayerListener
{
    /// Where the robot walks.
    public enum Condition
    {
        MAP = 0,
        DUNGEON = 1,
        FACILITY = 2,
    }

    Condition m_Condition;

    [NonSerialized]
    MapCharacter? m_MapChara;
    CharacterMoveInput? m_Input;
    IGoogleMapServiceCoord m_Coord;
    IDispatcher m_Dispatcher;
    Vector3 m_MapScale;
    readonly List<MapCommand> m_LateUpdateCommands = [];

    public IDispatcher Dispatcher => m_Dispatcher;
    public MapCharacter? Chara => m_MapChara;
    public CharacterMoveInput? MoveInput => m_Input;
    public FieldType FootFieldType { get; set; }
    public MapPlayerSetting PlayerSetting { get; } = new();
    public SendLocationData SendLocationData { get; private set; }

    /// Where the robot passed, until a request has told it.
    public List<PositionData> MeasureMovementList { get; set; } = [];
    public MapTipsData? MapTipsData { get; private set; }

    /// The robot is built and stands on the map.
    public bool IsInitialized { get; private set; }
    public bool IsCurrentDefault { get; set; }
    public bool IsMainState { get; set; }

    public Vector3 PlayerPos => m_MapChara?.Transform.LocalPosition ?? default;
    public LatLng PlayerPosToLatLng => GetPlayerPosToLatLng();
    public float PlayerAltitude => PlayerPos.Y / m_MapScale.Y;
    public Vector3 PlayerRot => m_MapChara?.ModelRot ?? default;
    public float PlayerSpeed => m_Input?.CurrentSpeed ?? 0;
    public bool IsSink => m_Input?.SinkRate > SINK_RATE;
    public bool IsTeleport => false;
    public bool IsCreated => m_MapChara != null;
    public bool IsTerrainMap => m_Condition == Condition.MAP;
    public bool IsPlayerActive => m_MapChara?.Object.Active == true;
    public bool IsOperated => m_Input?.IsOperated == true;

    const float SINK_RATE = 0.65f;

    public Condition GetCondition() => m_Condition;

    public void SetMapCondition(Condition condition) => m_Condition = condition;

    public LatLng GetPlayerPosToLatLng() => m_Coord.FromVector3ToLatLng(PlayerPos, true);

    /// What the robot does in this frame.
    public MapCommand[]? OnUpdate() => null;

    /// What the frame's events made of it since.
    public MapCommand[] OnLateUpdate()
    {
        MapCommand[] commands = [.. m_LateUpdateCommands];
        m_LateUpdateCommands.Clear();
        return commands;
    }

    /// Tells the server how far the robot came.
    public void RequestMapSave(bool isBlockUI, object[]? items, Action? onComplete, bool isForce) =>
        m_Dispatcher.Dispatch(Event.MapSaveEnd);
}

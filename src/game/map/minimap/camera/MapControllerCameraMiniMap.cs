using Brevant;
using Brevant.Net;
using Map.Command;
using Quorix.SimpleEvent;

namespace Map.Controller;

/// <summary>The folding map's camera. It looks straight down, changes between three scales as it rises or sinks, and loads what comes into view.</summary>
public class MapControllerCameraMiniMap(Camera camera) : ICameraMove
{
    public enum Event
    {
        /// <summary>These with a `LoadMapParam`.</summary>
        Init = 0,
        ChangeMap = 1,
        LoadMap = 2,
        RequestIcon = 3,

        /// <summary>With a `LongPressParam`.</summary>
        LongPress = 4,
        QuestTutorial = 5,

        /// <summary>With a `LoadMapParam`.</summary>
        FocusDestinationQuest = 6,
    }

    public class LoadMapParam
    {
        /// <summary>What the camera looks at, in the world.</summary>
        public Vector3 Pos;
        public int Level;

        /// <summary>Side of the square that is loaded, in metres.</summary>
        public float LoadDistance;

        /// <summary>The receiver calls this with the two corners between which the view may move.</summary>
        public Action<Vector3, Vector3>? SetMoveLimit;
    }

    public class LongPressParam
    {
        public Vector3 Pos;
        public Action OnComplete;
    }

    /// <summary>`MoveDistance` is how far the view moves, in world units, before more of the map is loaded. `NorthWest` and `SouthEast` are the tiles at whose corners the map ends.</summary>
    readonly record struct Scale(
        int Level,
        float Near,
        float Far,
        float JumpFar,
        float LoadDistance,
        float MoveDistance,
        (int X, int Y) NorthWest,
        (int X, int Y) SouthEast
    );

    static readonly Scale[] Scales =
    [
        new(12, 100, 1000, 1000, 30000, 50, (3424, 1448), (3816, 1824)),
        new(10, 250, 5000, 5000, 250000, 450, (856, 362), (954, 456)),
        new(9, 2500, 10000, 35000, 600000, 1000, (428, 181), (477, 228)),
    ];
    public static int LastIndex => Scales.Length - 1;

    /// <summary>Touches that begin in this lowest share of the screen don't move the map.</summary>
    const float DeadStrip = 0.087f;
    const float StartOffsetRatio = 1.1f;

    readonly MapMiniMapMoveController m_MoveController = new();
    readonly MapMiniMapPinchController m_PinchController = new();
    readonly MapMiniMapIconLoadObserver m_LoadObserver = new();
    IDispatcher m_Dispatcher;
    Vector3 m_Position;
    Vector3 m_OldLoadPosition;
    Vector3 m_MoveMin,
        m_MoveMax;
    float m_FirstTouchY;
    bool m_IsLongPress,
        m_IsWarp;

    public static (MapTileCoord NorthWest, MapTileCoord SouthEast) LimitsOf(int level)
    {
        var scale = Scales[GetLevelIndex(level)];
        return (
            new(scale.NorthWest.X, scale.NorthWest.Y, scale.Level),
            new(scale.SouthEast.X, scale.SouthEast.Y, scale.Level)
        );
    }

    public static int GetLevel(float distance, Quest? focusQuest) =>
        Scales[MapMiniMapPinchController.GetIndex(distance, focusQuest)].Level;

    /// <summary>Returns 0 for an unknown scale.</summary>
    public static int GetLevelIndex(int level) => Math.Max(Array.FindIndex(Scales, scale => scale.Level == level), 0);

    /// <summary>The camera's height at which this many metres fit on the screen.</summary>
    public static float HeightFor(float metres) =>
        MiniMapManager.MapScale * metres * Screen.Height / Screen.Width * StartOffsetRatio;

    /// <summary>Where the camera is in the world; `Y` is its height.</summary>
    public Vector3 Position => m_Position;
    public Vector3 OldLoadPosition => m_OldLoadPosition;

    /// <summary>The map's rotation in degrees.</summary>
    public float Angle { get; private set; }
    public int Index { get; private set; }
    public bool IsEnable { get; private set; }
    public bool IsEnableInput { get; set; } = true;

    /// <summary>True while a tutorial holds the view still.</summary>
    public bool IsQuestTutorial { get; set; }
    public bool IsDragged => m_MoveController.IsDragged;
    public float MoveDistance => Scales[Index].MoveDistance;
    Scale Current => Scales[Index];

    public void Init(IDispatcher dispatcher, MiniMapManager.SetParam param)
    {
        m_Dispatcher = dispatcher;
        m_Position = m_OldLoadPosition = default;
        (m_MoveMin, m_MoveMax) = (new(float.NegativeInfinity), new(float.PositiveInfinity));
        Angle = 0;
        m_IsLongPress = false;
        m_MoveController.Initilize(this);
        m_PinchController.Initialize(this);
        m_LoadObserver.Initialize(RequestIcon);
        SetStartIndex(param);
        camera.Enabled = IsEnable = true;
        m_Dispatcher.Dispatch(Event.Init, Wish());
    }

    public void EndMiniMap()
    {
        camera.Enabled = IsEnable = false;
        IsEnableInput = true;
    }

    void SetStartIndex(MiniMapManager.SetParam param)
    {
        m_IsWarp = param.IsWarp;
        Index = m_PinchController.Setup(HeightFor(param.Distance), param.FocusQuest);
        ApplyPinchPosition();
    }

    LoadMapParam Wish() =>
        new()
        {
            Pos = m_Position,
            Level = Current.Level,
            LoadDistance = Current.LoadDistance,
            SetMoveLimit = (low, high) => (m_MoveMin, m_MoveMax) = (low, high),
        };

    public void Update(List<MapCommand> list, Camera _, Transform target, IDispatcher dispatcher)
    {
        if (m_IsLongPress)
            return;
        m_LoadObserver.OnUpdate();
        var input = InputManager.I.CurrentInfo;
        if (input.IsMouseDown || input.Touchs[0].IsDown)
            m_FirstTouchY = input.InputPosition.Y;
        if (m_MoveController.IsCurrentReset)
            m_MoveController.MovingReset(input);
        else if (!IsEnableInput)
            m_MoveController.Forget();
        else if (!IsQuestTutorial && (!input.IsMousePress || m_FirstTouchY >= Screen.Height * DeadStrip))
        {
            m_MoveController.MoveUpdate(input);
            m_PinchController.PinchUpdate(input);
        }
    }

    public void Change(Camera _) { }

    /// <summary>Moves the map smoothly to this place.</summary>
    public void Reset(List<MapCommand> list, Camera _, LatLng latLng, IGoogleMapServiceCoord coord) =>
        m_MoveController.Reset(coord.FromLatLngToVector3(latLng, true));

    /// <summary>Moves the camera to the height of the current zoom.</summary>
    public void ApplyPinchPosition() => ApplyPosition(m_Position with { Y = m_PinchController.HeightAt(Index) });

    public void ApplyPosition(Vector3 position)
    {
        m_Position = Vector3.Clamp(position, m_MoveMin with { Y = 0 }, m_MoveMax with { Y = float.PositiveInfinity });
        camera.Transform.Position = m_Position;
        camera.Transform.Angles = new(90, Angle, 0);
        (camera.Near, camera.Far) = (Current.Near, m_IsWarp ? Current.JumpFar : Current.Far);
    }

    public void ApplyRotate(float degrees)
    {
        Angle += degrees;
        ApplyPosition(m_Position);
    }

    /// <summary>Changes the scale: 1 is the next one from farther away, -1 the next one from nearer.</summary>
    public void ChangeIndex(int by)
    {
        Index = Math.Clamp(Index + by, 0, LastIndex);
        m_Dispatcher.Dispatch(Event.ChangeMap, Wish());
        m_OldLoadPosition = m_Position;
    }

    /// <summary>Loads the part of the map into which the view has moved.</summary>
    public void LoadMap()
    {
        m_Dispatcher.Dispatch(Event.LoadMap, Wish());
        RequestIcon();
        m_OldLoadPosition = m_Position;
    }

    public void RequestIcon()
    {
        if (!IsEnableInput)
            return;
        m_LoadObserver.ResetTimer();
        m_Dispatcher.Dispatch(Event.RequestIcon, Wish());
    }

    /// <summary>Marks a place. `off` is its offset from the middle of the view.</summary>
    public void LongPress(Vector3 off)
    {
        m_IsLongPress = true;
        m_Dispatcher.Dispatch(
            Event.LongPress,
            new LongPressParam { Pos = m_Position + off with { Y = 0 }, OnComplete = () => m_IsLongPress = false }
        );
    }

    public void FocusDestinationQuest(MiniMapManager.FocusDestinationQuestParam param)
    {
        m_Position = param.Coord.FromLatLngToVector3(param.LatLng, true);
        SetStartIndex(param.SetParam);
        m_Dispatcher.Dispatch(Event.FocusDestinationQuest, Wish());
        m_OldLoadPosition = m_Position;
    }
}

/*
 * Lays a KML net and the field's grid of squares over a map sheet, to try routes and to paint
 * squares. Show copies the prefab and runs Begin, which gathers nodes, field data and sheet and
 * ends in Apply; Apply builds points and lines anew for each width of the view. A node's Index is
 * also its place in m_NodeList and m_PointList and the value kept for start and goal, so points
 * must be added in node order. Painting changes the field data in memory, and SaveFieldData writes
 * them to disk.
 */
using System.Collections;
using System.Text.Json;
using Quorix.FutureEx;

namespace Brevant;

/// <summary>
/// Shows the net of a KML file and the field's squares on the folding map, for developers. Arrows move the view; two points show the way between them;
/// Z hides the points, X shows only those that lie nearly on one another; a press paints squares closed or open while they are shown.
/// </summary>
public class FieldPointTool : Component
{
    /// <summary>How fast the view moves, in metres a frame, and how wide it is.</summary>
    readonly record struct Setting(float Speed, float Distance);

    /// <summary>
    /// From the widest view to the narrowest, so PushPlus raises the index. The index is kept in
    /// the preferences, so a new order changes what a stored one means.
    /// </summary>
    static readonly Setting[] SettingList =
    [
        new(10000, 324000),
        new(8000, 216000),
        new(6000, 144000),
        new(4000, 96000),
        new(4000, 64000),
        new(3000, 32000),
    ];

    public const string AssetPath = "UI/Tools/FieldPointTool";

    const string SavePrefsSettingID = "FieldPointTool.setting";
    const double NearThresholdLat = 0.001,
        NearThresholdLng = 0.005;
    const byte Blocked = 255;
    const int SheetZoom = 9;

    static readonly Color Chosen = "#3F9E58".ToColor(),
        Route = "#E8503A".ToColor();

    /// <summary>Open squares are clear.</summary>
    static readonly byte[] EnableColor = [255, 255, 255, 0],
        DisableColor = [255, 128, 128, 128];

    FieldToolPoint m_PointPrefab;
    FieldToolLine m_LinePrefab;
    Box m_PointRoot;
    Box m_LineRoot;
    Box m_HighLightRoot;
    Canvas m_CanvasRoot;
    Camera m_Camera;
    Picture m_FillImage;
    TextInput m_InputPoint;

    [NonSerialized]
    MiniMapSheet m_Service;

    [NonSerialized]
    MapFieldData m_FieldData;

    [NonSerialized]
    Texture m_FillTexture;

    [NonSerialized]
    List<KmlParser.Node> m_NodeList;

    [NonSerialized]
    KmlParser.Dikstra m_Algorithm;

    /// <summary>
    /// The place in this list equals the node's Index. It is empty until Apply first runs, which
    /// OnFrame uses as its sign to begin.
    /// </summary>
    readonly List<FieldToolPoint> m_PointList = [];
    string m_File = "";
    /// <summary>
    /// Indices of the chosen ends; -1 means that none is chosen. They outlive a change of level,
    /// though the points themselves are replaced.
    /// </summary>
    int m_SettingIndex,
        m_StartPoint = -1,
        m_GoalPoint = -1;

    /// <summary>What the finger paints now.</summary>
    byte? m_TouchTileValue;

    Setting Level => SettingList[m_SettingIndex];

    public static void Show(string file)
    {
        var tool = BuiltIn.Load<FieldPointTool>(AssetPath)!.Copy();
        tool.Object.KeepAcrossScenes();
        tool.m_File = file;
        tool.Run(tool.Begin());
    }

    IEnumerator Begin()
    {
        m_NodeList = KmlParser.Parse(m_File);
        m_Algorithm = new KmlParser.Dikstra(m_NodeList);
        var loading = ResourceManager.I.Load<MapFieldData>(MapManager.FieldDataPath).AddOwner(this).ToFuture();
        yield return loading.WaitForCompletion();
        // SetTileDataFromGrid is later called on this copy, not on the object that the loader
        // handed over.
        m_FieldData = (MapFieldData)loading.Value!.Copy();
        var looks = new MapResourceGoogleMap(false);
        looks.Load();
        yield return looks.Wait();
        // The first node gives the sheet its starting place, so a file without points ends here
        // with an exception.
        m_Service = MiniMapSheet.Create(this, SheetZoom, m_NodeList[0].Latlng, looks.GetMvdMiniMap(SheetZoom)!);
        var (width, height) = m_FieldData.GetRectSize();
        m_FillTexture = Texture.Create(width, height);
        // One pixel stands for one square; smoothing would blur the borders between them.
        m_FillTexture.Smooth = false;
        PaintAll();
        m_FillImage.Texture = m_FillTexture;
        m_FillImage.Object.ActiveSelf = false;
        m_SettingIndex = Preferences.Get(SavePrefsSettingID, 0);
        // Comes last, because it needs the nodes, the field data and the sheet, and because the
        // points it adds let OnFrame start.
        Apply();
    }

    protected override void OnDestroyed() => Preferences.Set(SavePrefsSettingID, m_SettingIndex);

    protected override void OnFrame()
    {
        if (m_PointList.Count == 0)
            return;
        // Done each frame, as the game may switch a camera on again at any time. Only cameras
        // below a FieldPointTool stay on.
        foreach (var other in Camera.All.ToArray())
            other.Enabled = other.Object.GetInParents<FieldPointTool>() is not null;
        var way = new Vector3(Axis(Key.Right, Key.Left), 0, Axis(Key.Up, Key.Down));
        m_Camera.Transform.Position += way * Level.Speed;
        if (way != default)
            LoadSheet();
        foreach (var point in m_PointList)
            point.SetActive(!Input.Held(Key.Z) && (point.IsOverlap || !Input.Held(Key.X)));
        // X hides the net's lines but not the found route, which hangs under its own root. Z
        // leaves both visible.
        m_LineRoot.Object.ActiveSelf = !Input.Held(Key.X);
        if (m_FillImage.Object.ActiveSelf)
            Paint();
    }

    static float Axis(Key more, Key less) => (Input.Held(more) ? 1 : 0) - (Input.Held(less) ? 1 : 0);

    /// <summary>Draws all anew for the present width of the view.</summary>
    void Apply()
    {
        // The list is emptied together with the objects; otherwise new points would be added
        // behind the old ones and an Index would no longer find its point.
        m_PointList.Clear();
        foreach (var root in (Box[])[m_PointRoot, m_LineRoot, m_HighLightRoot])
        foreach (var child in root.Object.Children.ToArray())
            child.Destroy();
        // It looks down with half a right angle to each side.
        m_Camera.Far = Level.Distance * 1.05f;
        // With 45 degrees to each side the view is twice as wide as the camera is high: a width of
        // 324000 needs a height of 162000.
        m_Camera.Transform.Position = m_Camera.Transform.Position with { Y = Level.Distance / 2 };
        // Makes one canvas unit as large as one screen pixel, so points and lines keep their size
        // at each level. On a screen 1080 high, the widest view gives 300 world units for each
        // canvas unit.
        m_CanvasRoot.Transform.LocalScale = new(Level.Distance / Screen.Height);
        LoadSheet();
        // Has to follow the new canvas scale, by which it divides.
        PlaceSquares();
        // All points must stand before the first line is drawn, since AddLine looks up both ends
        // in m_PointList.
        foreach (var node in m_NodeList)
            AddPoint(node);
        // A link is stored at both of its nodes, so without this list each line would be drawn
        // twice.
        var drawn = new List<KmlParser.Node.Transition>();
        foreach (var link in m_NodeList.SelectMany(node => node.Link))
            if (!drawn.Exists(link.Equal))
            {
                drawn.Add(link);
                AddLine(m_LineRoot, link.Prev, link.Next, Color.Black);
            }
        // The points are fresh copies without the earlier colour, so the start is marked again and
        // the route is drawn from the kept indices.
        if (m_StartPoint >= 0)
            m_PointList[m_StartPoint].SetColor(Chosen);
        DrawRoute();
    }

    void LoadSheet() => m_Service.Load(m_Camera.Transform.Position with { Y = 0 }, Level.Distance, null);

    void AddPoint(KmlParser.Node node)
    {
        var point = m_PointPrefab.Copy(m_PointRoot);
        point.Initialize(node.Index, m_Service.ToPosition(node.Latlng), PushPoint);
        // Runs before the point joins the list, so it is not compared with itself. Each pair is
        // met once, and both of its points are marked.
        foreach (var other in m_PointList)
            if (IsNear(m_NodeList[other.Index].Latlng, node.Latlng))
                point.IsOverlap = other.IsOverlap = true;
        m_PointList.Add(point);
    }

    /// <summary>
    /// The limits are in degrees and both must hold: 0.0005 in latitude and 0.004 in longitude is
    /// near, 0.002 in latitude is not, whatever the longitude.
    /// </summary>
    static bool IsNear(LatLng one, LatLng other) =>
        Math.Abs(one.Lat - other.Lat) < NearThresholdLat && Math.Abs(one.Lng - other.Lng) < NearThresholdLng;

    void AddLine(Box root, KmlParser.Node from, KmlParser.Node to, Color color)
    {
        var line = m_LinePrefab.Copy(root);
        line.Initialize(m_PointList[from.Index], m_PointList[to.Index]);
        line.SetColor(color);
    }

    // The buttons.

    public void PushPlus() => ChangeLevel(1);

    public void PushMinus() => ChangeLevel(-1);

    void ChangeLevel(int by)
    {
        // At either end of the list the index stays as it is, and the return below spares a
        // needless rebuild.
        var level = Math.Clamp(m_SettingIndex + by, 0, SettingList.Length - 1);
        if (level == m_SettingIndex)
            return;
        m_SettingIndex = level;
        Apply();
    }

    public void PushReset()
    {
        // The colours go first, while the indices still tell which points to clear.
        foreach (var end in (int[])[m_StartPoint, m_GoalPoint])
            if (end >= 0)
                m_PointList[end].SetColor(Color.White);
        m_StartPoint = m_GoalPoint = -1;
        ClearRoute();
    }

    /// <summary>Shows the squares, to be painted, or lets points be pressed again.</summary>
    public void PushBlock()
    {
        m_FillImage.Object.ActiveSelf ^= true;
        // While the squares are shown the points let a press through, so that it paints instead of
        // choosing an end.
        m_PointRoot.Object.GetOrAdd<CanvasGroup>().BlocksPointers = !m_FillImage.Object.ActiveSelf;
    }

    /// <summary>Goes to the point whose number was typed.</summary>
    public void PushMove()
    {
        // Text that is no whole number, or a number outside the net, is passed over without a
        // message.
        if (!int.TryParse(m_InputPoint.Value, out var number) || number < 0 || number >= m_NodeList.Count)
            return;
        var place = m_Service.ToPosition(m_NodeList[number].Latlng);
        // The height is kept, since it decides how wide the view is.
        m_Camera.Transform.Position = place with { Y = m_Camera.Transform.Position.Y };
        LoadSheet();
    }

    /// <summary>Writes the painted squares beside the KML file. In `content/bundles/Map/Field` they replace those that are made.</summary>
    public void SaveFieldData()
    {
        // An existing file of this name is overwritten. The squares are turned into int because
        // JsonSerializer would write a byte array as one Base64 string instead of a list of
        // numbers.
        var file = Path.Combine(Path.GetDirectoryName(m_File)!, "MapFieldData.json");
        File.WriteAllText(
            file,
            JsonSerializer.Serialize(
                new
                {
                    m_FieldData.ZoomLevel,
                    m_FieldData.MinX,
                    m_FieldData.MinY,
                    m_FieldData.MaxX,
                    m_FieldData.MaxY,
                    Row = m_FieldData.Row.Select(row => new
                    {
                        Column = Array.ConvertAll(row.Column, value => (int)value),
                    }),
                }
            )
        );
        Console.WriteLine($"written: {file}");
    }

    /// <summary>
    /// The first press sets the start, and each press on another point sets or replaces the goal.
    /// Pressing 4, 9 and 12 shows the way from 4 to 9, then from 4 to 12; pressing 4 again clears
    /// everything.
    /// </summary>
    void PushPoint(FieldToolPoint point)
    {
        if (point.Index == m_StartPoint)
        {
            PushReset();
            return;
        }
        if (m_StartPoint < 0)
        {
            m_StartPoint = point.Index;
            point.SetColor(Chosen);
            return;
        }
        if (m_GoalPoint >= 0)
            m_PointList[m_GoalPoint].SetColor(Color.White);
        m_GoalPoint = point.Index;
        // DrawRoute only adds lines, so the old route has to go first.
        ClearRoute();
        DrawRoute();
    }

    void DrawRoute()
    {
        if (m_StartPoint < 0 || m_GoalPoint < 0)
            return;
        // Four nodes give three lines. When the ends are not joined the list is empty and the loop
        // draws nothing.
        var route = m_Algorithm.SearchRoute(m_StartPoint, m_GoalPoint);
        for (var i = 1; i < route.Count; i++)
            AddLine(m_HighLightRoot, route[i], route[i - 1], Route);
    }

    void ClearRoute()
    {
        foreach (var line in m_HighLightRoot.Object.Children.ToArray())
            line.Destroy();
    }

    // The squares.

    void PlaceSquares()
    {
        // The far corner is taken one square beyond the edge so that the last column and row
        // count. X from 10 to 12 is measured from 10 to 13, three squares; Y from 5 to 6 is
        // measured from 6 to 4, two rows.
        var (low, high) = (
            CornerOf(m_FieldData.MinX, m_FieldData.MaxY),
            CornerOf(m_FieldData.MaxX + 1, m_FieldData.MinY - 1)
        );
        // The corners are in world units and the size is in canvas units, hence the division by
        // the canvas scale.
        m_FillImage.Box.Size = new Vector2(high.X - low.X, high.Z - low.Z) / m_CanvasRoot.Transform.LocalScale.X;
        m_FillImage.Transform.Position = (low + high) / 2;
    }

    Vector3 CornerOf(int x, int y) => m_Service.CornerOf(new MapTileCoord(x, y, m_FieldData.ZoomLevel));

    /// <summary>Pictures begin below, the rows in the north.</summary>
    void PaintAll() =>
        m_FillTexture.WritePixels([
            .. m_FieldData
                .Row.Reverse()
                .SelectMany(row => row.Column)
                .SelectMany(value => value == 0 ? EnableColor : DisableColor),
        ]);

    /// <summary>The first square changes, and all that the finger reaches then become like it.</summary>
    void OnPressSquares(Pointer finger)
    {
        // Only the value for the stroke is chosen here: 0 for a blocked square, Blocked for any
        // other. Paint writes it from OnFrame while the touch lasts. A press outside the field
        // leaves the value as it was.
        if (SquareAt(finger.Position) is { } grid)
            m_TouchTileValue = m_FieldData.GetTileDataFromGrid(grid) == Blocked ? (byte)0 : Blocked;
    }

    void Paint()
    {
        // Lifting the finger ends the stroke. The null also makes the condition below return
        // before Touches[0] is read from an empty list.
        if (Input.Touches.Count == 0)
            m_TouchTileValue = null;
        if (
            m_TouchTileValue is not { } value
            || SquareAt(Input.Touches[0].Position) is not { } grid
            || m_FieldData.GetTileDataFromGrid(grid) == value
        )
            return;
        // Squares that already hold the value have returned above, so the whole texture is
        // rewritten only when something changes.
        m_FieldData.SetTileDataFromGrid(grid, value);
        PaintAll();
    }

    (int X, int Y)? SquareAt(Vector2 finger)
    {
        var (from, way) = m_Camera.ScreenRay(finger);
        // Follows the ray to the ground at height 0. From (0, 100, 0) along (0.5, -1, 0) the
        // quotient is -100, which leads to (50, 0, 0).
        var grid = m_FieldData.ToGrid(m_Service.ToLatLng(from - way * (from.Y / way.Y)));
        // Both callers take null as no square and change nothing.
        return m_FieldData.IsOutRange(grid) ? null : grid;
    }
}

/// <summary>A point of the net, to be pressed.</summary>
public class FieldToolPoint : Component
{
    Button m_Button;
    Image m_IconImage;

    [NonSerialized]
    Action<FieldToolPoint> m_OnClick;

    public int Index { get; private set; }
    public bool IsOverlap { get; set; }

    public void Initialize(int index, Vector3 position, Action<FieldToolPoint> onClick)
    {
        Object.Name = $"{index}";
        (Index, m_OnClick) = (index, onClick);
        Transform.Position = position;
        // Each call adds another handler, so a point is initialised once, straight after it is
        // copied.
        m_Button.Clicked += () => m_OnClick(this);
    }

    public void SetColor(Color color) => m_IconImage.Color = color;

    public void SetActive(bool isShown) => Object.ActiveSelf = isShown;
}

/// <summary>A line from one point to another.</summary>
public class FieldToolLine : Component
{
    Image m_FrameImage;

    public void Initialize(FieldToolPoint from, FieldToolPoint to)
    {
        var way = to.Transform.LocalPosition - from.Transform.LocalPosition;
        Transform.LocalPosition = from.Transform.LocalPosition;
        // The image stands upright when not turned, so 90 degrees are taken off. A way of (0, 10)
        // gives 90 - 90 = 0, and (10, 0) gives -90, which lays the line to the right.
        Transform.LocalAngles = new(0, 0, MathF.Atan2(way.Y, way.X) * 180 / MathF.PI - 90);
        // Only the length is set; the thickness stays that of the prefab.
        m_FrameImage.Box.Size = m_FrameImage.Box.Size with { Y = way.Length() };
    }

    public void SetColor(Color color) => m_FrameImage.Color = color;
}

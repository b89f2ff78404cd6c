/*
 * Draws one mesh of hexagons over the cells around the camera that the player hasn't explored.
 * Initialize must come first, as it supplies the coordinates, the camera and the renderer;
 * UpdateHexInfo then builds the first cover and switches on the following. From then on,
 * OnLateFrame rebuilds the mesh when the camera's middle enters another cell, and UpdateUserHex
 * does so when the explored cells change.
 */
using Brevant.Net;

namespace Brevant;

/// <summary>Covers land that the robot hasn't explored with hexagons of tracing paper, around the middle of the view.</summary>
public class MiniMapHexManager : Component
{
    const int HexLevel = 5,
        HexRadius = 24;
    const int Corners = 6;

    readonly Mesh m_Mesh = new() { AssetName = "Hexes" };
    readonly List<Vector3> m_Points = [];
    readonly List<Vector2> m_Uvs = [];
    readonly List<int> m_Triangles = [];
    IGoogleMapServiceCoord m_Coord;
    Camera m_HexCamera;
    MeshRenderer m_Hexes;
    HashSet<(int X, int Y)> m_UserHex = [];
    Vector3 m_HexCameraPos;
    (int X, int Y) m_HexLocation;
    /// <summary>
    /// False until UpdateHexInfo has set a middle cell, so that explored cells may arrive earlier
    /// without building a mesh around the wrong place.
    /// </summary>
    bool m_IsSetupFinished;

    public void Initialize(IGoogleMapServiceCoord coord, Camera camera)
    {
        m_Coord = coord;
        m_HexCamera = camera;
        m_Hexes = MiniMapSheet.Add(Object, "Hexes", m_Mesh, BuiltIn.Load<Material>("Map/Minimap/GeoHex/Hexagon")!, 10);
    }

    /// <summary>
    /// The mesh is created by this component, so it is freed together with it.
    /// </summary>
    protected override void OnDestroyed() => m_Mesh.Free();

    /// <summary>Sets the hexagons that the player has explored; null stands for none.</summary>
    public void UpdateUserHex(UserHex[]? hexes)
    {
        m_UserHex = [.. (hexes ?? []).Select(hex => (hex.X, hex.Y))];
        if (m_IsSetupFinished)
            UpdateHexList();
    }

    /// <summary>Covers the current view, and follows it from then on.</summary>
    public void UpdateHexInfo()
    {
        m_HexLocation = GetCenterHexLocation();
        m_IsSetupFinished = true;
        UpdateHexList();
    }

    /// <summary>
    /// Switches only the renderer; the mesh goes on following the camera while hidden.
    /// </summary>
    public void SetInnerRootActive(bool isActive) => m_Hexes.Enabled = isActive;

    (int X, int Y) GetCenterHexLocation()
    {
        var middle = m_Coord.FromVector3ToLatLng(m_HexCamera.Transform.Position with { Y = 0 }, true);
        MapMathUtil.LatLngToHexLocation(middle.Lat, middle.Lng, HexLevel, out var x, out var y);
        return ((int)x, (int)y);
    }

    /// <summary>
    /// No paper is laid on explored cells or on cells that the master data doesn't know.
    /// </summary>
    bool IsIgnoreHex(int x, int y) => m_UserHex.Contains((x, y)) || !MasterDataManager.I.IsExistHex(x, y);

    Vector3 PlaceOf(int x, int y)
    {
        MapMathUtil.HexLocationToLatLng(x, y, HexLevel, out var latitude, out var longitude);
        return m_Coord.FromLatLngToVector3(new(latitude, longitude), false);
    }

    void UpdateHexList()
    {
        var (middleX, middleY) = m_HexLocation;
        // Only two cells are converted from coordinates; the others are reached by adding these
        // steps. The second axis is the first one mirrored in X.
        Vector3 middle = PlaceOf(middleX, middleY),
            toX = PlaceOf(middleX + 1, middleY) - middle,
            toY = toX with { X = -toX.X };
        // Neighbours along an axis lie one and a half radii apart in X, so a distance of 30 gives
        // a radius of 20.
        var size = toX.X * 2 / 3;
        m_Points.Clear();
        m_Uvs.Clear();
        m_Triangles.Clear();
        // Limiting the difference of column and row cuts the square to a hexagonal patch of at
        // most 3 × 24 × 25 + 1 = 1,801 cells.
        for (var column = -HexRadius; column <= HexRadius; column++)
        for (var row = -HexRadius; row <= HexRadius; row++)
            if (Math.Abs(column - row) <= HexRadius && !IsIgnoreHex(middleX + column, middleY + row))
                Add(middle + toX * column + toY * row, size);
        m_Mesh.SetPositions([.. m_Points]);
        m_Mesh.SetUvs(0, [.. m_Uvs]);
        m_Mesh.SetTriangles(0, [.. m_Triangles]);
    }

    /// <summary>
    /// Adds seven points, the middle and six corners, and six triangles between them. The U
    /// coordinate runs from 0 in the middle to 1 at the rim.
    /// </summary>
    void Add(Vector3 middle, float size)
    {
        var first = m_Points.Count;
        m_Points.Add(middle);
        m_Uvs.Add(default);
        for (var i = 0; i < Corners; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Corners);
            m_Points.Add(middle + new Vector3(cos, 0, sin) * size);
            m_Uvs.Add(new(1, 0));
            // The remainder joins the last triangle to the first corner. The order of the indices
            // decides which side faces the camera.
            m_Triangles.AddRange([first, first + 1 + (i + 1) % Corners, first + 1 + i]);
        }
    }

    protected override void OnLateFrame()
    {
        var camera = m_HexCamera.Transform.Position;
        // A camera at rest ends here, before any coordinates are converted.
        if (!m_IsSetupFinished || camera == m_HexCameraPos)
            return;
        m_HexCameraPos = camera;
        // Movement within the same cell needs no new mesh.
        if (GetCenterHexLocation() == m_HexLocation)
            return;
        m_HexLocation = GetCenterHexLocation();
        UpdateHexList();
    }
}

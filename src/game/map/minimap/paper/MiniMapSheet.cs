/*
 * Loads map tiles through its own MapService and shows each as a stack of flat meshes. Prepare
 * builds a SheetWork, Show turns it into scene objects in two steps, and Hide releases what Show
 * made. Load keeps one callback, which FinishLoad calls after success or error. Tiles of the
 * street zoom also enter a queue, which a single ShowStreets coroutine empties: it paints in a
 * background task and attaches the texture only if the tile's paper still exists.
 */
using System.Collections;
using Country;

namespace Brevant;

/// <summary>The folding map at one of its scales. It draws the tiles that its own map service loads.</summary>
class MiniMapSheet : Component, ITileDrawer
{
    /// <summary>The only zoom level at which streets are drawn.</summary>
    const int StreetZoom = 12;

    /// <summary>The layers of the map, from the lowest to the uppermost.</summary>
    enum Height
    {
        /// <summary>
        /// The values, 0 to 3, are also the sorting orders of the renderers, so moving an entry
        /// changes what covers what.
        /// </summary>
        Paper,
        Shore,
        Water,
        Lines,
    }

    readonly Dictionary<Tile, SceneObject> m_Tiles = [];
    /// <summary>
    /// Hide doesn't take tiles out of this queue, so an entry's paper may be destroyed by the time
    /// its turn comes.
    /// </summary>
    readonly Queue<(Tile Tile, MeshRenderer Paper)> m_WithoutStreets = [];
    MapService m_Service;
    Component m_Painter;
    MapViewData m_View;
    Material m_Ink;
    Action? m_OnLoaded;
    /// <summary>
    /// True while a ShowStreets coroutine is at work, so that Show doesn't start a second one.
    /// </summary>
    bool m_IsPainting;

    /// <summary>Sent for each name on a loaded tile.</summary>
    public event Action<MiniMapManager.AreaNameParam>? NameCreated;

    /// <summary>Of two sheets the one with the higher number lies on top.</summary>
    public int Order
    {
        // Works only after Setup, which adds the SortingGroup.
        set => Object.Get<SortingGroup>()!.SortingOrder = value;
    }

    /// <summary>`painter` runs the task that paints the streets, so that it goes on while this sheet is hidden.</summary>
    public static MiniMapSheet Create(Component painter, int zoom, LatLng origin, MapViewData view)
    {
        var sheet = new SceneObject($"MiniMap_{zoom}", painter.Object).Add<MiniMapSheet>();
        sheet.m_Painter = painter;
        sheet.m_View = view;
        sheet.Setup(zoom, origin);
        return sheet;
    }

    void Setup(int zoom, LatLng origin)
    {
        // One material serves the shores and lines of all tiles of this sheet, so freeing a single
        // tile must leave it alone.
        m_Ink = new Material(Shader.Find("MapInk"));
        Object.Add<SortingGroup>();
        m_Service = Object.Add<MapService>();
        m_Service.ZoomLevel = zoom;
        // Leaves one processor for other work, but loads at least one tile at a time: 8 processors
        // give 7, and 1 gives 1.
        m_Service.TilesAtOnce = Math.Max(Environment.ProcessorCount - 1, 1);
        m_Service.ObjectCreationFrameBudget = 8;
        m_Service.InitFloatingOrigin(origin);
        m_Service.Drawer = this;
        // Refuses the service's own objects, because Show builds the meshes itself.
        m_Service.WillCreate += args => args.Cancel = true;
        m_Service.MapLoaded += FinishLoad;
        m_Service.MapLoadError += message =>
        {
            // An error ends the load like a success, so the one who waits for the callback isn't
            // left waiting.
            AppLog.GoogleMap.Error(message);
            FinishLoad();
        };
    }

    // Positions are in metres from the origin.

    public Vector3 ToPosition(LatLng place) => m_Service.FromLatLngToVector3(place);

    public LatLng ToLatLng(Vector3 position) => m_Service.FromVector3ToLatLng(position);

    public Vector3 CornerOf(MapTileCoord tile) => m_Service.GetPositionFromTileCoord(tile);

    /// <summary>Loads the tiles within a square with this side, and removes all others.</summary>
    public void Load(Vector3 middle, float side, Action? onLoaded)
    {
        var region = new MapRegion().AddBox(middle, side);
        m_Service.UnloadOutside(region);
        // Set before the service starts, so that it is in place even if loading ends within that
        // call. It replaces a callback that is still waiting.
        m_OnLoaded = onLoaded;
        m_Service.Load(region, new MapObjectOptions());
    }

    void FinishLoad()
    {
        // The field is emptied before the call, because the callback may itself call Load and set
        // a new one.
        var then = m_OnLoaded;
        m_OnLoaded = null;
        then?.Invoke();
    }

    object ITileDrawer.Prepare(TileMap map) => new SheetWork(map, m_View);

    IEnumerable<int> ITileDrawer.Show(Tile tile, object prepared, Vector3 corner)
    {
        var work = (SheetWork)prepared;
        var root = m_Tiles[tile] = new SceneObject($"{tile.X},{tile.Y}", Object);
        root.Transform.LocalPosition = corner;
        var paper = Add(
            root,
            nameof(Height.Paper),
            SquareOf((float)tile.Side),
            m_View.GroundMaterial!,
            (int)Height.Paper
        );
        // The relief has few pixels and is stretched over the whole tile by the square's texture
        // coordinates.
        var relief = Texture.Create(SheetWork.ReliefSide, SheetWork.ReliefSide);
        relief.WritePixels(work.Relief);
        Show(paper, "_MainTex", relief);
        yield return 0;
        // A mesh is null when the tile has nothing for that layer, and then no object is made.
        foreach (
            var (height, mesh, material) in new[]
            {
                (Height.Shore, work.Shores, m_Ink),
                (Height.Water, work.Water, m_View.AreaWater.FillInfo.FillMaterial!),
                (Height.Lines, work.Lines, m_Ink),
            }
        )
            if (mesh is not null)
                Add(root, height.ToString(), mesh, material, (int)height);
        foreach (var label in work.Names)
        {
            // Labels are placed relative to the tile's corner, so the corner is added before the
            // conversion to degrees.
            var (latitude, longitude) = Globe.ToDegrees(tile.Corner + label.At);
            NameCreated?.Invoke(
                new()
                {
                    Name = label.Name,
                    LatLng = new(latitude, longitude),
                    Zoom = tile.Zoom,
                    IsPrefecture = label.Prefecture,
                    Owner = root,
                }
            );
        }
        if (tile.Zoom != StreetZoom)
            yield break;
        // Queued before the coroutine starts, since one that finds the queue empty ends at once.
        m_WithoutStreets.Enqueue((tile, paper));
        if (!m_IsPainting)
            m_Painter.Run(ShowStreets());
    }

    static void Show(MeshRenderer paper, string name, Texture picture)
    {
        // Reads the present values first, so that setting `_Streets` later keeps the `_MainTex`
        // set earlier. The shared material isn't touched.
        var values = new ShaderValues();
        paper.GetValues(values);
        values.SetTexture(name, picture);
        paper.SetValues(values);
    }

    /// <summary>Adds a flat mesh to the map. Higher numbers of `order` are drawn on top.</summary>
    public static MeshRenderer Add(SceneObject root, string name, Mesh mesh, Material material, int order)
    {
        var renderer = new SceneObject(name, root) { Layer = (int)Layer.ObjectOnMap }.Add<MeshRenderer>();
        renderer.Mesh = mesh;
        renderer.Material = material;
        renderer.SortingOrder = order;
        renderer.CastsShadow = false;
        return renderer;
    }

    /// <summary>A flat square whose origin is its lower left corner.</summary>
    public static Mesh SquareOf(float side)
    {
        var mesh = new Mesh { AssetName = "Paper" };
        // Corners run lower left, upper left, upper right, lower right. Texture coordinates grow
        // with X and Z, so pictures must begin with their southern row, as the relief and the
        // streets do.
        mesh.SetPositions([default, new(0, 0, side), new(side, 0, side), new(side, 0, 0)]);
        mesh.SetUvs(0, [default, new(0, 1), new(1, 1), new(1, 0)]);
        mesh.SetTriangles(0, [0, 1, 2, 0, 2, 3]);
        return mesh;
    }

    void ITileDrawer.Hide(Tile tile)
    {
        if (!m_Tiles.Remove(tile, out var root))
            return;
        // Must come before the root is destroyed, and expects a MeshRenderer on each child, as Add
        // provides.
        foreach (var child in root.Children)
            Free(child.Get<MeshRenderer>()!);
        root.Destroy();
    }

    static void Free(MeshRenderer renderer)
    {
        // Each mesh was built for this one tile, so it goes with it; materials are shared and
        // stay.
        renderer.Mesh?.Free();
        var values = new ShaderValues();
        if (!renderer.GetValues(values))
            return;
        values.GetTexture("_MainTex")?.Free();
        // Street textures are borrowed and go back for reuse, while the relief is freed. The
        // pattern also passes over null, as on a tile whose streets aren't painted yet.
        if (values.GetTexture("_Streets") is { Width: StreetPicture.Side } streets)
            GroundPictures.GiveBack(streets);
    }

    /// <summary>Paints the streets of one tile after the other, the nearest first.</summary>
    IEnumerator ShowStreets()
    {
        m_IsPainting = true;
        // Takes tiles in the order in which Show queued them, including those that arrive while it
        // runs.
        while (m_WithoutStreets.TryDequeue(out var next))
        {
            // The tile was hidden while it waited, so painting it would be wasted.
            if (next.Paper.IsDestroyed)
                continue;
            var painting = Task.Run(() =>
            {
                var picture = GroundPictures.Borrow(StreetPicture.Side);
                StreetPicture.Get(next.Tile, picture);
                return picture;
            });
            // Lets frames go on during painting; afterwards `Result` returns without blocking.
            yield return WaitFor.Until(() => painting.IsCompleted);
            var (texture, written) = GroundPictures.Write(painting.Result);
            yield return written;
            // Given back only after the wait for `written`, as the next borrower will overwrite
            // the buffer.
            GroundPictures.GiveBack(painting.Result);
            // The tile may have been hidden during the waits. Hide never saw this texture, so it
            // has to be returned here.
            if (next.Paper.IsDestroyed)
                GroundPictures.GiveBack(texture);
            else
                Show(next.Paper, "_Streets", texture);
        }
        m_IsPainting = false;
    }
}

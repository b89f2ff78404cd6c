/*
 * Loads map tiles and turns them into scene objects over many frames. `Load` only marks the tiles
 * that a region needs; `OnFrame` starts their work on other threads, and `Finish` then steps
 * through `Make` until the frame's budget is spent. Listeners can restyle or cancel a feature just
 * before it is made. Places depend on `m_Origin`, so it has to be set before tiles are made and
 * later be changed through `MoveFloatingOrigin`, which also shifts what is there.
 */
using System.Collections;
using System.Diagnostics;
using Country;

namespace Brevant;

/// <summary>
/// Makes the map data into features of the world, and is the only class that knows where the data comes from. Other threads prepare the tiles, nearest first; each frame makes a few objects of them.
/// All objects lie below its own one, in map units from the floating origin.
/// </summary>
public class MapService : Component
{
    /// <summary>Tiles are removed only when they are this much farther away than asked for, so that turning round loads nothing again.</summary>
    const float Slack = 500;

    readonly Dictionary<Tile, MapServiceTile> m_Tiles = [];
    /// <summary>
    /// In the coordinates of the map data, where y grows to the south.
    /// </summary>
    Spot m_Origin;
    MapObjectOptions m_Options = new();
    bool m_IsLoading;

    /// <summary>The zoom of the tiles that the service makes. Only those of 16 have houses and heights.</summary>
    public int ZoomLevel { get; set; } = 16;
    public bool MakesTerrain { get; set; }

    /// <summary>How many threads prepare tiles.</summary>
    public int TilesAtOnce { get; set; } = 3;

    /// <summary>Shows what lies in the tiles, if anything does.</summary>
    public ITileDrawer? Drawer { get; set; }

    /// <summary>Milliseconds of a frame for making objects.</summary>
    public long ObjectCreationFrameBudget { get; set; } = 2;

    public event Action? MapLoaded;
    public event Action<string>? MapLoadError;

    // Raised before a feature is made, and after.
    public event Action<MapFeatureArgs>? WillCreate;
    public event Action<MapFeatureArgs>? DidCreate;
    /// <summary>
    /// Raised for a tile's buildings only if it has footprints, which takes a `Drawer` at the time
    /// its work starts.
    /// </summary>
    public event Action<MapBuildingArgs>? WillCreateExtrudedStructure;

    /// <summary>All streets of a tile, for those who look for crossings.</summary>
    public event Action<TileMap>? DidModifyRoadLattice;
    public event Action<MapTerrain>? DidCreateTerrain;
    public event Action<MapTerrain>? DidPaintTerrain;

    /// <summary>
    /// Moves no tiles, so once there are some, `MoveFloatingOrigin` is needed.
    /// </summary>
    public void InitFloatingOrigin(LatLng place) => m_Origin = place.ToSpot();

    /// <summary>Moves all tiles to a new origin. Returns by how much they have moved.</summary>
    public Vector3 MoveFloatingOrigin(LatLng place)
    {
        var before = m_Origin;
        InitFloatingOrigin(place);
        // The old origin's place as seen from the new one is the shift for all objects: with the
        // new origin 100 units farther east, it is (-100, 0, 0).
        var offset = ToMap(before);
        foreach (var tile in m_Tiles.Values)
            tile.Move(offset);
        return offset;
    }

    public Vector3 FromLatLngToVector3(LatLng place) => ToMap(place.ToSpot());

    public LatLng FromVector3ToLatLng(Vector3 position) => LatLng.Of(ToSpot(position));

    /// <summary>
    /// World z grows to the north, hence the swapped subtraction: with the origin at (1000, 2000),
    /// the spot (1100, 1950) becomes (100, 0, 50). Subtracting before the cast keeps the fine
    /// digits that a float would lose in large numbers.
    /// </summary>
    Vector3 ToMap(Spot at) => new((float)(at.X - m_Origin.X), 0, (float)(m_Origin.Y - at.Y));

    Spot ToSpot(Vector3 position) => new(m_Origin.X + position.X, m_Origin.Y - position.Z);

    /// <summary>Where the tile's lower left corner lies.</summary>
    public Vector3 GetPositionFromTileCoord(MapTileCoord tile) => CornerOf(new(tile.X, tile.Y, tile.Zoom));

    public Bounds GetBoundsFromTileCoord(MapTileCoord tile)
    {
        var side = (float)new Tile(tile.X, tile.Y, tile.Zoom).Side;
        return new(GetPositionFromTileCoord(tile) + new Vector3(side / 2, 0, side / 2), new(side, 0, side));
    }

    /// <summary>
    /// `tile.Corner` is the upper left one; a whole side more of southward y leads to the lower
    /// left.
    /// </summary>
    Vector3 CornerOf(Tile tile) => ToMap(tile.Corner + new Spot(0, tile.Side));

    /// <summary>Loads the missing tiles of the region. `MapLoaded` is raised when all are there, but never during this call.</summary>
    public void Load(MapRegion region, MapObjectOptions options)
    {
        // Counts for all features made from now on, also in tiles still waiting from an earlier
        // load. Finished tiles keep their look.
        m_Options = options;
        m_IsLoading = true;
        var side = new Tile(0, 0, ZoomLevel).Side;
        // Rows are counted from the north, so the lowest row comes from the region's upper edge,
        // `High.Y`.
        Tile low = Tile.Of(ToSpot(new(region.Low.X, 0, region.High.Y)), ZoomLevel),
            high = Tile.Of(ToSpot(new(region.High.X, 0, region.Low.Y)), ZoomLevel);
        // Tiles that drop out stay and are still finished, but `MapLoaded` no longer waits for
        // them.
        foreach (var tile in m_Tiles.Values)
            tile.IsWanted = false;
        for (var y = low.Y; y <= high.Y; y++)
        for (var x = low.X; x <= high.X; x++)
        {
            var tile = new Tile(x, y, ZoomLevel);
            // The loops cover the box round the region, which may hold tiles that the region
            // itself doesn't touch.
            if (DistanceTo(region, tile) > 0)
                continue;
            if (!m_Tiles.TryGetValue(tile, out var entry))
                m_Tiles[tile] = entry = new(tile);
            entry.IsWanted = true;
            var center = (region.Low + region.High) / 2;
            var middle = CornerOf(tile) + new Vector3((float)side / 2, 0, (float)side / 2);
            entry.Distance = Vector2.Distance(new(middle.X, middle.Z), center);
        }
    }

    float DistanceTo(MapRegion region, Tile tile)
    {
        var half = (float)tile.Side / 2;
        var corner = CornerOf(tile);
        return region.DistanceTo(new(corner.X + half, corner.Z + half), half);
    }

    public void UnloadOutside(MapRegion region)
    {
        // A copy, because `Remove` changes the dictionary.
        foreach (var entry in m_Tiles.Values.ToArray())
        {
            if (DistanceTo(region, entry.Tile) > Slack)
                Remove(entry);
        }
    }

    public void UnloadAll()
    {
        foreach (var entry in m_Tiles.Values.ToArray())
            Remove(entry);
    }

    void Remove(MapServiceTile entry)
    {
        m_Tiles.Remove(entry.Tile);
        entry.Free(Drawer);
    }

    protected override void OnFrame()
    {
        // While loading it goes on even without tiles, so that a load that needs none still raises
        // `MapLoaded`.
        if (m_Tiles.Count == 0 && !m_IsLoading)
            return;
        var start = Stopwatch.GetTimestamp();
        var waiting = m_Tiles.Values.Where(tile => !tile.IsDone).OrderBy(tile => tile.Distance).ToArray();
        // Ended work doesn't count, so tiles that wait for their objects don't hold up the
        // preparing of others.
        var running = waiting.Count(tile => tile.Work is { IsCompleted: false });
        foreach (var entry in waiting)
        {
            if (entry.Work is null && running < TilesAtOnce)
            {
                // The mask's side in dots, 0 without terrain. A resolution of 2 gives 1024; 0.1
                // gives 51, which is raised to 64.
                entry.Start(
                    MakesTerrain ? Math.Clamp((int)(512 * m_Options.AlphaMapResolution), 64, 1024) : 0,
                    m_Options.View,
                    Drawer
                );
                running++;
            }
            // Once the budget is spent, farther tiles wait for the next frame, even those whose
            // work hasn't started.
            if (entry.Work is { IsCompleted: true } && !Finish(entry, start))
                return;
        }
        if (!m_IsLoading || m_Tiles.Values.Any(tile => tile.IsWanted && !tile.IsDone))
            return;
        // Cleared before the event, so that a listener may call `Load` at once; cleared
        // afterwards, it would wipe out that new load.
        m_IsLoading = false;
        MapLoaded?.Invoke();
    }

    /// <summary>False when the frame has no more time for it.</summary>
    bool Finish(MapServiceTile entry, long start)
    {
        // The task wraps what went wrong in an `AggregateException`; the inner one has the useful
        // message.
        if (entry.Work!.Exception?.InnerException is { } error)
        {
            // With the entry gone, the next `Load` that needs this tile tries it again. For a tile
            // no longer wanted, the error isn't reported.
            Remove(entry);
            if (entry.IsWanted)
            {
                m_IsLoading = false;
                MapLoadError?.Invoke(error.Message);
            }
            return true;
        }
        entry.Steps ??= Make(entry, entry.Work.Result);
        while (entry.Steps.MoveNext())
        {
            // While the picture is being written, the next tile may use the rest of the frame.
            if (entry.Steps.Current is Pending { IsDone: false })
                return true;
            // Checked after the step, so even a budget of 0 lets a ready tile get one step
            // further.
            if (Stopwatch.GetElapsedTime(start).TotalMilliseconds > ObjectCreationFrameBudget)
                return false;
        }
        entry.IsDone = true;
        return true;
    }

    /// <summary>
    /// `Free` may end this at any `yield`, so new objects, meshes and textures must be in `entry`
    /// before the next one.
    /// </summary>
    IEnumerator Make(MapServiceTile entry, TileWork work)
    {
        if (work.Ground is not null)
        {
            entry.Terrain = MakeTerrain(entry, work);
            DidCreateTerrain?.Invoke(entry.Terrain);
            yield return null;
        }
        foreach (var (args, mesh) in work.Features)
        {
            args.Style = args.Kind switch
            {
                MapFeatureKind.Segment => m_Options.Segment,
                MapFeatureKind.AreaWater => m_Options.AreaWater,
                _ => m_Options.Region,
            };
            // The mesh is built only after this event, since its width may depend on the style
            // that a listener picks.
            WillCreate?.Invoke(args);
            if (args.Cancel)
                continue;
            args.Object = MakeFeature(entry, args, mesh(args.Style));
            DidCreate?.Invoke(args);
            yield return null;
        }
        DidModifyRoadLattice?.Invoke(work.Map);
        if (work.Footprints is not null)
        {
            var houses = NewObject(entry, "ExtrudedStructures", Layer.ObjectOnMap);
            houses.Add<MeshCollider>().Mesh = work.Footprints;
            entry.Meshes.Add(work.Footprints);
            foreach (var building in work.Buildings)
            {
                building.Root = houses.Transform;
                WillCreateExtrudedStructure?.Invoke(building);
            }
        }
        yield return null;
        if (entry.Terrain is not null)
        {
            var picture = GroundPictures.Write(work.Mask!);
            // Stored before the wait, so that `Free` finds the texture if the tile is removed
            // meanwhile.
            entry.Picture = picture.Texture;
            while (!picture.Pending.IsDone)
                yield return picture.Pending;
            // Not before the write is over: another thread may borrow the mask and paint over it
            // at once.
            GroundPictures.GiveBack(work.Mask!);
            entry.ShowPicture();
            DidPaintTerrain?.Invoke(entry.Terrain);
            yield return null;
        }
        if (work.Drawn is not null && Drawer is not null)
            foreach (var _ in Drawer.Show(entry.Tile, work.Drawn, CornerOf(entry.Tile)))
                yield return null;
    }

    MapTerrain MakeTerrain(MapServiceTile entry, TileWork work)
    {
        var made = NewObject(entry, $"Terrain: {entry.Tile.X}-{entry.Tile.Y}-{entry.Tile.Zoom}", Layer.StepOver);
        var renderer = made.Add<MeshRenderer>();
        // Not added to `entry.Meshes`, because `Free` reaches this mesh through the renderer and
        // would free it twice.
        renderer.Mesh = work.Ground;
        renderer.Material = work.Map.Water.Count > 0 ? m_Options.ShoreMaterial : m_Options.TerrainMaterial;
        renderer.CastsShadow = false;
        // Hidden until `ShowPicture`, as its mask isn't in a texture yet.
        renderer.Enabled = false;
        made.Add<MeshCollider>().Mesh = work.Ground;
        var terrain = made.Add<MapTerrain>();
        terrain.Tile = new(entry.Tile.X, entry.Tile.Y, entry.Tile.Zoom);
        terrain.Data = work.Heights!;
        terrain.Renderer = renderer;
        return terrain;
    }

    SceneObject MakeFeature(MapServiceTile entry, MapFeatureArgs args, FlatMesh flat)
    {
        var made = NewObject(entry, $"{args.Kind}: {args.Name}", args.Style.Layer);
        var mesh = flat.Make();
        entry.Meshes.Add(mesh);
        var feature = made.Add<MapFeature>();
        feature.Kind = args.Kind;
        feature.Usage = args.Usage;
        feature.Name = args.Name;
        feature.PlaceId = args.PlaceId;
        feature.Tile = args.Tile;
        feature.Mesh = mesh;
        feature.Lines = args.Lines;
        if (args.Style.Fill is not null)
        {
            var renderer = made.Add<MeshRenderer>();
            renderer.Mesh = mesh;
            renderer.Material = args.Style.Fill;
            renderer.CastsShadow = false;
        }
        return made;
    }

    /// <summary>
    /// Lists the object in `entry.Objects`, through which `Move` and `Free` reach it.
    /// </summary>
    SceneObject NewObject(MapServiceTile entry, string name, Layer layer)
    {
        var made = new SceneObject(name, Object) { Layer = (int)layer };
        made.Transform.LocalPosition = CornerOf(entry.Tile);
        entry.Objects.Add(made);
        return made;
    }

    protected override void OnCreated() => GroundPictures.Begin();

    protected override void OnDestroyed()
    {
        // Gives the pictures back to the pool, which `End` empties if this was the last map.
        UnloadAll();
        GroundPictures.End();
    }
}

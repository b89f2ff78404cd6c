/*
 * Answers the events of the map service. The WillCreate handlers decide through args.Cancel what
 * the service builds, and DidCreate checks the finished mesh and adds colliders, trees, labels or
 * water by kind. The terrain handlers plant tiles and tell others of sizes and paint through the
 * dispatcher. m_PaintedTiles holds the tiles that are painted and not yet destroyed.
 */
using Brevant;

public partial class MapTilesLoader
{
    /// <summary>The least area of buildings that listeners are told of.</summary>
    const int DefaultStructureMinSize = 700;

    /// <summary>
    /// Call it once, since a second call would add every handler again and make colliders and
    /// labels twice.
    /// </summary>
    void Listen()
    {
        m_Service.MapLoaded += MapLoaded;
        m_Service.MapLoadError += MapLoadError;
        m_Service.WillCreate += WillCreate;
        m_Service.DidCreate += DidCreate;
        m_Service.WillCreateExtrudedStructure += WillCreateExtrudedStructure;
        m_Service.DidCreateTerrain += DidCreateTerrain;
        m_Service.DidPaintTerrain += DidPaintTerrain;
        // The lattice is read when the event comes, so it may be made after this call.
        if (m_Param.IsGround)
            m_Service.DidModifyRoadLattice += map => m_RoadLattice?.OnModified(map, m_Service);
    }

    void WillCreate(MapFeatureArgs args)
    {
        // Roads pass unless they are footpaths or ferries, regions just as parks or forests, and
        // any kind not named here is cancelled.
        var isShown = args.Kind switch
        {
            MapFeatureKind.Segment => (MapSegmentUsage)args.Usage
                is not (MapSegmentUsage.Footpath or MapSegmentUsage.Ferry),
            MapFeatureKind.Region => (MapRegionUsage)args.Usage is MapRegionUsage.Park or MapRegionUsage.Forest,
            MapFeatureKind.AreaWater => true,
            _ => false,
        };
        args.Cancel = !isShown || !m_Param.IsGround;
    }

    void DidCreate(MapFeatureArgs args)
    {
        var made = args.Object!;
        // Before the analyser exists nothing is lost, as the AreaTypes getter goes through the
        // children when it makes one.
        if (m_AreaTypes is not null)
            Analyze(m_AreaTypes, made.Get<MapFeature>()!);
        switch (args.Kind)
        {
            case MapFeatureKind.Segment:
                DidCreateSegment(args, made);
                break;
            case MapFeatureKind.Region:
                DidCreateRegion(args, made);
                break;
            case MapFeatureKind.AreaWater:
                DidCreateAreaWater(made);
                break;
        }
    }

    void DidCreateSegment(MapFeatureArgs args, SceneObject made)
    {
        if (IsError(made))
            return;
        AddCollider(made);
        if (m_Param.Coord is not null)
            m_Param.LabelListener?.GenerateSegmentName(args, 0, m_Param.Coord);
    }

    void DidCreateRegion(MapFeatureArgs args, SceneObject made)
    {
        if (!IsError(made))
        {
            AddCollider(made);
            // The trees need the collider, so it must be added first.
            if (AreaOf(args) > RegionTreeCreateSize)
                TreeCreator?.CreateRegion(made, made.Get<MeshCollider>()!, this, MapScale);
        }
        // The label needs the args and not the mesh, so a region whose mesh was rejected still
        // gets its name.
        if (args.Name != "" && m_Param.Coord is not null)
            m_Param.LabelListener?.CreateLabel(args, m_Param.Coord);
    }

    /// <summary>The area of the polygons. Each ring repeats its first two corners at its end, so that every edge counts.</summary>
    static float AreaOf(MapFeatureArgs args) =>
        args.Lines.Sum(ring => MapMathUtil.CulculateStructureAreaSize([.. ring, .. ring.Take(2)]));

    void DidCreateAreaWater(SceneObject made)
    {
        if (IsError(made))
            return;
        AddCollider(made);
        // The water component is added just when there is a resolver to bind it to.
        if (m_Param.WaterAreaResolver.Exists())
            m_Param.WaterAreaResolver.Bind(made.Add<MapAreaWaterObject>());
    }

    static void AddCollider(SceneObject made) => made.Add<MeshCollider>().Mesh = made.Get<MapFeature>()!.Mesh;

    /// <summary>A mesh that can't be drawn or met is left out, and the log says where it lies.</summary>
    bool IsError(SceneObject made)
    {
        List<Vector3> points = [];
        made.Get<MapFeature>()!.Mesh.ReadPositions(points);
        // One NaN makes the whole sum NaN, so a single test covers three coordinates. The second
        // test is for a lone triangle: corners A, A and B leave 2 distinct points, fewer than 3.
        // Larger meshes are not tested for repeated corners.
        var complaint =
            points.Exists(point => float.IsNaN(point.X + point.Y + point.Z)) ? "MapObjectNan!! "
            : points.Count == 3 && points.Distinct().Count() < 3 ? "TriangleError!!"
            : null;
        if (complaint is null)
            return false;
        AppLog.GoogleMap.Error($"{complaint}{made.Name}:{FromVector3ToLatLng(made.Transform.LocalPosition)}");
        // The object is switched off and not destroyed, so its MapFeature can still be read.
        made.ActiveSelf = false;
        return true;
    }

    /// <summary>
    /// Looked up at each call, so master data that arrives later takes effect.
    /// </summary>
    static int StructureMinSize =>
        MasterDataManager.I?.ClientMapSetting?.MinumumDisplayBuildingSize ?? DefaultStructureMinSize;

    /// <summary>Houses are drawn by the town. Large ones have their names.</summary>
    void WillCreateExtrudedStructure(MapBuildingArgs args)
    {
        // The service builds no building for this loader, whatever its size; the listeners below
        // just hear of it.
        args.Cancel = true;
        // A building of exactly the least size is still announced.
        if (m_Param.IsGround || m_Param.Coord is null || MapMathUtil.CalculateBoundSize(args) < StructureMinSize)
            return;
        var corner = GetPositionFromTileCoord(args.Tile);
        // Tile corner and origin are added in map units and then scaled, with the origin's Y
        // running along Z. A corner X of 100 and an origin X of 20 at a scale of 0.21 give 25.2.
        var position = new Vector3((corner.X + args.Origin.X) * MapScale.X, 0, (corner.Z + args.Origin.Y) * MapScale.Z);
        m_Param.CityListener?.OnWillCreateExtrudedStructure(args, position, args.Root);
        if (args.Name != "")
            m_Param.LabelListener?.CreateLabel(args, position, m_Param.Coord);
    }

    void DidCreateTerrain(MapTerrain terrain)
    {
        var size = terrain.Data.Size;
        // Tiles of the same size are announced once. Before the first terrain the param is null,
        // which equals no size, so that one goes through.
        if (m_TerrainParam?.Size == size)
            return;
        m_TerrainParam = new() { Size = size };
        m_Param.Dispatcher?.Dispatch(Event.DidCreateTerrain, m_TerrainParam);
    }

    void DidPaintTerrain(MapTerrain terrain)
    {
        var half = terrain.Data.Size * MapScale / 2;
        var position = terrain.Transform.Position;
        // A missing listener gives null, which is not true, so it does not stop the planting. The
        // centre handed over is shifted by half in X and Z and keeps the terrain's own Y.
        if (
            m_Param.LivelyController.Exists()
            && m_Param.CityListener?.IsNearCity(position, LivelyNearCityDistance) != true
            && m_Param.CommonObjectListener?.IsNearObject(position) != true
        )
            m_Param.LivelyController.PlantLively(
                position + half with { Y = 0 },
                LivelyDistance * half.X * 2,
                terrain.Object,
                TreeCreator,
                FlowerCreator,
                MapScale
            );
        var tile = (terrain.Tile.X, terrain.Tile.Y);
        // A tile can be painted more than once but is entered once, so the one Remove takes it out
        // again.
        if (!m_PaintedTiles.Contains(tile))
            m_PaintedTiles.Add(tile);
        // Set and not added to, so repeated painting does not pile up handlers.
        terrain.WhenDestroyed = () => m_PaintedTiles.Remove(tile);
        m_Param.Dispatcher?.Dispatch(Event.DidCreatePaint, tile);
    }
}

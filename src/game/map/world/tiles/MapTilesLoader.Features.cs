using Brevant;

public partial class MapTilesLoader
{
    void Listen()
    {
        m_Service.MapLoaded += MapLoaded;
        m_Service.MapLoadError += MapLoadError;
        m_Service.WillCreate += WillCreate;
        m_Service.DidCreate += DidCreate;
        m_Service.WillCreateExtrudedStructure += WillCreateExtrudedStructure;
        m_Service.DidCreateTerrain += DidCreateTerrain;
        m_Service.DidPaintTerrain += DidPaintTerrain;
        if (Config.ShowSegment)
            m_Service.DidModifyRoadLattice += map => m_RoadLattice?.OnModified(map, m_Service);
    }

    void WillCreate(MapFeatureArgs args)
    {
        bool isShown = args.Kind switch
        {
            MapFeatureKind.Segment => Config.ShowSegment && !IsDropped((MapSegmentUsage)args.Usage),
            MapFeatureKind.Region => Config.ShowRegion && !IsRegionCancel((MapRegionUsage)args.Usage),
            MapFeatureKind.AreaWater => Config.ShowWater,
            _ => false,
        };
        if (isShown && IgnoreOverseas(args.Tile))
        {
            CreateWaterTile(args.Tile);
            isShown = false;
        }
        args.Cancel = !isShown;
        if (args.Kind != MapFeatureKind.Segment)
            return;
        args.Style = (MapSegmentUsage)args.Usage switch
        {
            MapSegmentUsage.Rail => m_Param.RailStyle,
            MapSegmentUsage.ArterialRoad or MapSegmentUsage.Highway => m_Param.ArterialStyle,
            MapSegmentUsage.ControlledAccessHighway => m_Param.HighwayStyle,
            _ => args.Style,
        };
    }

    bool IsDropped(MapSegmentUsage usage) =>
        usage is MapSegmentUsage.Footpath or MapSegmentUsage.Ferry
        || Config.IsLocalRoadDisable
            && usage is MapSegmentUsage.Road or MapSegmentUsage.LocalRoad or MapSegmentUsage.Rail;

    bool IsRegionCancel(MapRegionUsage usage) =>
        usage switch
        {
            MapRegionUsage.Park or MapRegionUsage.Forest => false,
            MapRegionUsage.AdministrativeArea or MapRegionUsage.Locality => !Config.IsLocalRoadDisable,
            _ => true,
        };

    void DidCreate(MapFeatureArgs args)
    {
        var made = args.Object!;
        if (!Config.ShowTerrain)
            PutIntoTile(args, made);
        switch (args.Kind)
        {
            case MapFeatureKind.Segment:
                DidCreateSegment(args, made);
                break;
            case MapFeatureKind.Region:
                DidCreateRegion(args, made);
                break;
            case MapFeatureKind.AreaWater:
                DidCreateAreaWater(args, made);
                break;
        }
    }

    void DidCreateSegment(MapFeatureArgs args, SceneObject made)
    {
        var segment = Mvd.Segment;
        if (!Config.ShowTerrain)
        {
            if (Config.IsDisableRoadMask && args.Usage != (int)MapSegmentUsage.Rail)
                made.Transform.LocalPosition = made.Transform.LocalPosition with
                {
                    Y = (MapSegmentUsage)args.Usage switch
                    {
                        MapSegmentUsage.ArterialRoad or MapSegmentUsage.Highway => segment.ArterialRoad.PosY,
                        MapSegmentUsage.ControlledAccessHighway => segment.HighwayRoad.PosY,
                        _ => segment.Road.PosY,
                    },
                };
            m_Analyzer.DidCreateSegment(args);
        }
        if (IsError(args, made))
            return;
        AddCollider(made);
        if (Config.ShowTerrain && m_Param.Coord != null)
            m_Param.LabelListener?.GenerateSegmentName(args, 0, m_Param.Coord);
    }

    void DidCreateRegion(MapFeatureArgs args, SceneObject made)
    {
        if ((MapRegionUsage)args.Usage is MapRegionUsage.AdministrativeArea or MapRegionUsage.Locality)
        {
            // it is there for its name alone
            if (made.Get<MeshRenderer>() is { } renderer)
                renderer.Enabled = false;
        }
        else
        {
            if (!Config.ShowTerrain)
                m_Analyzer.DidCreateRegion(args);
            if (Config.AddCollider && !IsError(args, made))
            {
                AddCollider(made);
                if (Config.ShowServiceObject && AreaOf(args) > RegionTreeCreateSize)
                    TreeCreator?.CreateRegion(made, made.Get<MeshCollider>()!, this, MapScale);
            }
        }
        if (args.Name != "" && m_Param.Coord != null)
            m_Param.LabelListener?.CreateLabel(args, m_Param.Coord);
    }

    /// The first two corners come again at the end, so that every edge counts.
    static float AreaOf(MapFeatureArgs args) =>
        args.Lines.Sum(ring => MapMathUtil.CulculateStructureAreaSize([.. ring, .. ring.Take(2)]));

    void DidCreateAreaWater(MapFeatureArgs args, SceneObject made)
    {
        if (!Config.ShowTerrain)
        {
            m_Analyzer.DidCreateAreaWater(args);
            made.Transform.LocalPosition = made.Transform.LocalPosition with { Y = Mvd.AreaWater.PosY };
        }
        if (IsError(args, made))
            return;
        AddCollider(made);
        if (m_Param.WaterAreaResolver.Exists())
            m_Param.WaterAreaResolver.Bind(made.Add<MapAreaWaterObject>());
    }

    void AddCollider(SceneObject made)
    {
        if (Config.AddCollider)
            made.Add<MeshCollider>().Mesh = made.Get<MapFeature>()!.Mesh;
    }

    /// A mesh that can't be drawn or met is left out, and the log says where it lies.
    bool IsError(MapFeatureArgs args, SceneObject made)
    {
        List<Vector3> points = [];
        made.Get<MapFeature>()!.Mesh.ReadPositions(points);
        string? complaint =
            points.Exists(point => float.IsNaN(point.X + point.Y + point.Z)) ? "MapObjectNan!! "
            : points.Count == 3 && points.Distinct().Count() < 3 ? "TriangleError!!"
            : null;
        if (complaint == null)
            return false;
        AppLog.GoogleMap.Error($"{complaint}{made.Name}:{FromVector3ToLatLng(made.Transform.LocalPosition)}");
        made.ActiveSelf = false;
        return true;
    }

    /// Buildings are never made here. Who listens hears of the large ones.
    void WillCreateExtrudedStructure(MapBuildingArgs args)
    {
        args.Cancel = true;
        if (!Config.ShowExtrudedStructureLabel || MapMathUtil.CalculateBoundSize(args) < Config.StructureMinSize)
            return;
        var corner = GetPositionFromTileCoord(args.Tile);
        if (args.Name != "" && m_Param.Coord != null)
            m_Param.LabelListener?.CreateLabel(
                args,
                new((corner.X + args.Origin.X) * MapScale.X, 0, (corner.Z + args.Origin.Y) * MapScale.Z),
                m_Param.Coord
            );
        m_Param.EventSet?.OnWillCreateExtrudedStructure(args, Transform);
    }

    void DidCreateTerrain(MapTerrain terrain)
    {
        var size = terrain.Data.Size;
        if (m_TerrainParam?.Size == size)
            return;
        m_TerrainParam = new() { Size = size };
        m_Param.Dispatcher?.Dispatch(Event.DidCreateTerrain, m_TerrainParam);
    }

    void DidPaintTerrain(MapTerrain terrain)
    {
        var half = terrain.Data.Size * MapScale / 2;
        var position = terrain.Transform.Position;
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
        if (!m_PaintedTiles.Contains(tile))
            m_PaintedTiles.Add(tile);
        terrain.WhenDestroyed = () => m_PaintedTiles.Remove(tile);
        m_Param.Dispatcher?.Dispatch(Event.DidCreatePaint, tile);
    }

    // Loaders without terrain gather what they make by tiles, which cull and destroy themselves.

    void PutIntoTile(MapFeatureArgs args, SceneObject made)
    {
        SetLayer(made, Layer.ObjectOnMap);
        if (!m_Tiles.TryGetValue(args.Tile, out var tile))
        {
            tile = new SceneObject($"Tile({args.Tile.X},{args.Tile.Y})", m_TilesRoot).Add<MapTile>();
            tile.Setup(this, args.Tile);
            tile.OnDestroyTile += OnDestroyTile;
            m_Tiles.Add(args.Tile, tile);
            m_Analyzer.RegisterTile(tile);
        }
        tile.AddChild(made);
    }

    static void SetLayer(SceneObject made, Layer layer)
    {
        made.Layer = (int)layer;
        foreach (var child in made.Children)
            SetLayer(child, layer);
    }

    void OnDestroyTile(MapTile tile) => m_Tiles.Remove(tile.TileCoord);

    /// Outside of what the view shows there is only sea.
    bool IgnoreOverseas(MapTileCoord tile)
    {
        if (Mvd.DispTile is not { } shown)
            return false;
        double factor = Math.Pow(2, tile.Zoom - shown.Zoom);
        int column = (int)(tile.X / factor),
            row = (int)(tile.Y / factor);
        return !Array.Exists(shown.DispDatas, data =>
            data.Y == row && data.X.StartX <= column && column <= data.X.EndX
        );
    }

    void CreateWaterTile(MapTileCoord coord)
    {
        if (
            Mvd.DispTile is not { } shown
            || m_WaterTiles.ContainsKey(coord)
            || m_Param.Resource.WaterTile is not { } template
        )
            return;
        var made = template.Copy(Object);
        made.Name = $"WaterTile({coord.X},{coord.Y})";
        var tile = made.Add<MapWaterTile>();
        tile.TileCoord = coord;
        m_WaterTiles.Add(coord, tile);
        var bounds = GetBoundsFromTileCoord(coord);
        made.Transform.LocalScale = new(bounds.Size.X * shown.WaterTileScale, bounds.Size.Z * shown.WaterTileScale, 1);
        made.Transform.LocalPosition = bounds.Center with { Y = shown.WaterTilePosY };
    }

    /// The wide sea round the country, once.
    void MakeWaterOut(MapDispTileData shown)
    {
        if (
            Array.Find(shown.WaterOuts, one => one.Zoom == m_Service.ZoomLevel) is not { } wide
            || m_Param.Resource.WaterOut is not { } template
        )
            return;
        m_WaterOut = template.Copy(Object);
        foreach (var child in m_WaterOut.Children)
            child.ActiveSelf = false;
        for (int i = 0; i < wide.Tile.Length; i++)
        {
            if (m_WaterOut.Find($"{i + 1}") is not { } part)
                continue;
            var tile = wide.Tile[i];
            var bounds = GetBoundsFromTileCoord(new(tile.X, tile.Y, wide.Zoom));
            part.ActiveSelf = true;
            part.Transform.LocalScale = new(
                tile.ScaleX * bounds.Size.X * tile.W,
                1,
                tile.ScaleZ * bounds.Size.Z * tile.H
            );
            part.Transform.LocalPosition = new(
                bounds.Minimum.X + bounds.Size.X * tile.OffsetX,
                tile.PosY,
                bounds.Minimum.Z + bounds.Size.Z * tile.OffsetZ
            );
        }
    }
}

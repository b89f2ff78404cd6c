/*
 * Picks crossings out of each new tile's road graph and leaves a scene object at each, where
 * SignalCreator may then put a signal. OnModified chooses the nodes, ToWorld places them and
 * CreateRoadLattice hands them over. Items that found no free signal wait in m_SignalItems until
 * TakeGift passes them to a later one. Init must come first, as OnModified does nothing without a
 * listener that wants signals.
 */
using Country;

namespace Brevant;

/// <summary>Finds the crossings where wide roads meet, and has a signal put there.</summary>
public class MapRoadLatticeController : Component
{
    const int LeastRoads = 3,
        LeastNeighbours = 4;

    float m_MapScale;
    MapTilesLoader m_Loader;
    IGoogleMapRoadLatticeListener? m_LatticeListener;
    readonly List<MapItemSignal> m_SignalItems = [];

    public MapSignalCreator? SignalCreator { get; private set; }

    public void Init(
        float mapScale,
        MapSignalCreator? signalCreator,
        MapTilesLoader loader,
        IGoogleMapRoadLatticeListener? latticeListener
    )
    {
        m_MapScale = mapScale;
        SignalCreator = signalCreator;
        m_Loader = loader;
        m_LatticeListener = latticeListener;
    }

    /// <summary>Called when the streets of one more tile are known.</summary>
    internal void OnModified(TileMap map, MapService service)
    {
        if (m_LatticeListener is not { IsCreateSignal: true })
            return;
        // Each wide road is entered from both ends and doubles are dropped, so a node's count is
        // that of the different nodes its wide roads lead to. Roads 1-2, 1-3 and 4-1 give node 1
        // three ways, just enough for LeastRoads.
        var wide = map
            .Roads.Where(road => road.Kind == RoadKind.Arterial)
            .SelectMany(road => new[] { (At: road.From, To: road.To), (At: road.To, To: road.From) })
            .Distinct()
            .ToLookup(way => way.At);
        foreach (var node in wide.Where(ways => ways.Count() >= LeastRoads).Select(ways => ways.Key))
        {
            // A side street counts if a wide road crosses it at its other end.
            int[] neighbours =
            [
                .. map
                    .Roads.Where(road => road.From == node || road.To == node)
                    .Select(road => road.From == node ? road.To : road.From)
                    .Distinct()
                    .Where(wide.Contains),
            ];
            var corner = service.GetPositionFromTileCoord(new(map.Tile.X, map.Tile.Y, map.Tile.Zoom));
            var id = $"{map.Tile.X}-{map.Tile.Y}-{node}";
            // The id is made of tile and node, so a tile reported again adds no second object to
            // the same crossing.
            if (Object.Find(id) is null)
                CreateRoadLattice(id, ToWorld(map, node, corner), neighbours.Select(at => ToWorld(map, at, corner)));
        }
    }

    Vector3 ToWorld(TileMap map, int node, Vector3 corner)
    {
        var at = map.Nodes[node];
        // Tile y runs against world Z, hence the subtraction: with a Side of 100, a node at y 30
        // lies 70 from the corner. The sum is in map units until the scale is applied.
        return new Vector3(corner.X + (float)at.X, 0, corner.Z + (float)(map.Tile.Side - at.Y)) * m_MapScale;
    }

    void CreateRoadLattice(string id, Vector3 place, IEnumerable<Vector3> neighbours)
    {
        var made = new SceneObject(id, Object);
        made.Transform.LocalScale = Vector3.One / Transform.WorldScale;
        made.Transform.Position = place;
        Vector3[] ways = [.. neighbours.Select(neighbour => neighbour - place)];
        // The object stays even without a signal, which keeps OnModified from trying this crossing
        // again. Three wide arms alone are too few; a side street that leads to another wide road
        // makes the fourth.
        if (ways.Length < LeastNeighbours || SignalCreator is null)
            return;
        SignalCreator.Create(made, ways, m_Loader, TakeGift);
    }

    /// <summary>
    /// Hands out the item that has waited longest. It is passed on as a delegate, so an item leaves
    /// the queue only once a signal stands.
    /// </summary>
    Action<Collider, Vector3>? TakeGift()
    {
        if (m_SignalItems.FirstOrDefault() is not { } item)
            return null;
        m_SignalItems.RemoveAt(0);
        return item.OnAddAction;
    }

    /// <summary>Hides an item in a signal. If all signals have one already, it waits for the next signal.</summary>
    public void CreateSignalItem(MapItemSignal item)
    {
        if (m_LatticeListener is not { IsCreateSignal: true } || SignalCreator is null)
            return;
        if (item.OnAddAction is not null && SignalCreator.SetAddAction(item.OnAddAction))
            return;
        item.m_RoadCtrl = this;
        m_SignalItems.Add(item);
    }

    public void RemoveItem(MapItemSignal item) => m_SignalItems.Remove(item);

    public void ApplyGroundResource(Situation situation) => SignalCreator?.ApplyGroundResource(situation);

    public void HideObjects(Camera camera, float distance) => SignalCreator?.HideObjects(camera, distance);

    public void ShowObjects() => SignalCreator?.ShowObjects();

    /// <summary>
    /// No distance is below zero, so -1 takes in every child.
    /// </summary>
    public void DestroyAll() => DestroyBeyond(default, -1);

    /// <summary>`distance` is in units of the world, over the ground.</summary>
    public void DestroyBeyond(Vector3 pos, float distance)
    {
        foreach (var node in Object.Children)
            if (Vector3.Distance(node.Transform.Position with { Y = 0 }, pos with { Y = 0 }) > distance)
                node.Destroy();
    }

    /// <summary>`offset` is in units of the world.</summary>
    public void MoveFloatOrigin(Vector3 offset)
    {
        foreach (var node in Object.Children)
            node.Transform.Position += offset;
    }
}

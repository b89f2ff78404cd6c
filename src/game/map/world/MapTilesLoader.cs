using Brevant;

public partial class MapTilesLoader : Component
{
    public enum Event
    {
        /// With the number of the tile, as `MapTileCoord`.
        DidCreatePaint = 0,
        DidCreateTerrain = 1,
    }

    public class DidCreateTerrainParam
    {
        /// In map units.
        public Vector3 Size;
    }

    /// What others do with the buildings of the map data, which the map itself leaves out.
    public class EventSet
    {
        /// With the building and the transform below which it would stand.
        public event Action<MapBuildingArgs, Transform>? WillCreateExtrudedStructureEvent;

        public void OnWillCreateExtrudedStructure(MapBuildingArgs args, Transform root) =>
            WillCreateExtrudedStructureEvent?.Invoke(args, root);
    }
}

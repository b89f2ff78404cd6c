using Brevant;
using Brevant.Net;

/// Events and parameters of the labels on the map.
public partial class MapIconManager
{
    public enum ReceiveEvent
    {
        ShowRoot = 0,
    }

    public enum IconType
    {
        Player = 0,
        Pelloma = 1,
        Post = 2,
        Station = 3,
        Dungeon = 4,
    }

    /// A name that follows a thing.
    public class CreateLabelParam
    {
        /// The label's id: a place can have several labels.
        public string PlaceId = "";
        public string Text = "";
        public Transform? Parent;
        public Treasure? Treasure;
    }

    /// A name in the world.
    public class CreateStructureLabelParam : CreateLabelParam
    {
        public Vector3 Pos;
        public LatLng LatLng;

        /// The name comes with the map data, not from the server.
        public bool IsMapFeature;

        /// Other names make room for this one.
        public bool IsFirstPriority;
    }

    /// A name that lies along a road.
    public class CreateRoadLabelParam : CreateLabelParam
    {
        public Vector3 Pos;
        public LatLng LatLng;
        public Quaternion Rot;
    }

    /// Tells which names stay; all others go.
    public class DestroyStructureLabelParam
    {
        public POIData[] POIList = [];
        public bool IsMapFeature;
    }

    /// A sign at a place, in the world or on the folding map.
    public class IconParam
    {
        public LocationSourceType LocationType;
        public string IconId = "";
        public string Name = "";
        public Vector3 Pos;
        public LatLng LatLng;
        public object? Param;

        public NamedAreaCommon? NamedAreaParam => Param as NamedAreaCommon;
    }
}

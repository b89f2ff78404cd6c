using Brevant;
using Brevant.Net;

/// <summary>Events and parameters of the labels on the map.</summary>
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

    /// <summary>A name that follows a thing.</summary>
    public class CreateLabelParam
    {
        /// <summary>The label's id: a place can have several labels.</summary>
        public string PlaceId = "";
        public string Text = "";
        public Transform? Parent;
        public Treasure? Treasure;
    }

    /// <summary>A name in the world.</summary>
    public class CreateStructureLabelParam : CreateLabelParam
    {
        public Vector3 Pos;
        public LatLng LatLng;

        /// <summary>True when the name comes with the map data, false when it comes from the server.</summary>
        public bool IsMapFeature;

        /// <summary>True for the name of a house, false for that of a park or another open place.</summary>
        public bool IsHouse;

        /// <summary>True when other names make room for this one.</summary>
        public bool IsFirstPriority;
    }

    /// <summary>A name that lies along a road.</summary>
    public class CreateRoadLabelParam : CreateLabelParam
    {
        public Vector3 Pos;
        public LatLng LatLng;
        public Quaternion Rot;
    }

    /// <summary>Lists the names to keep; all others are removed.</summary>
    public class DestroyStructureLabelParam
    {
        public POIData[] POIList = [];
        public bool IsMapFeature;
    }

    /// <summary>A sign at a place, in the world or on the folding map.</summary>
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

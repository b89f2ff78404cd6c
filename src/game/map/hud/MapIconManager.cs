using Brevant;

/// Labels and signs at places in the world.
public class MapIconManager : Component
{
    public enum ReceiveEvent
    {
        ShowRoot = 0,
    }

    public void Init(MapManager map) { }

    /// A name in the world. `PlaceId` tells names of the same place apart.
    public class CreateStructureLabelParam
    {
        public string PlaceId = "";
        public string Text = "";
        public Vector3 Pos;
        public LatLng LatLng;

        /// It comes with the map data, not from the server.
        public bool IsMapFeature;
    }

    /// A name that lies along a road.
    public class CreateRoadLabelParam
    {
        public string PlaceId = "";
        public string Text = "";
        public Vector3 Pos;
        public LatLng LatLng;
        public Quaternion Rot;
    }
}

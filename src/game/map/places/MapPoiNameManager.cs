public class MapPoiNameManager
{
    public enum Event
    {
        DestroyPoiLabelBuild = 0,
        DestroyPoiLabelBuildAll = 1,
    }
}

/// How the map's screen is covered for a moment.
public static class MapTransition
{
    public class Param
    {
        public string AssetPath,
            AssetName;

        /// In front of the usual place.
        public int Offset;
    }
}

/// <summary>
/// Holds three event keys for heliports: creation, terrain hit, first approach.
/// </summary>
public class MapHeliportManager
{
    public enum Event
    {
        CreateLandHeliport = 0,
        TerrainHitLandHeliport = 1,
        FirstNearHeliport = 2,
    }
}

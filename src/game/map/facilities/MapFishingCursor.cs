/// <summary>
/// Declares event keys for the water check, misses, hits and pecks.
/// </summary>
public class MapFishingCursor
{
    public enum Event
    {
        CheckWater = 0,
        MissFish = 1,
        FishHit = 2,
        FishPeck = 3,
    }
}

public class MapPelloma
{
    public enum Event
    {
        Arrival = 0,
        PellomeHit = 1,
        DisableOtherEnemy = 2,
        PellIdleHit = 3,
    }
}

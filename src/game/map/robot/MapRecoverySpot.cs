public class MapRecoverySpot
{
    public enum Event
    {
        GetRecoverySpot = 0,
        MoveFloatOrigin = 2,
    }
}

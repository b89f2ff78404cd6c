public class MapRecoverySpot : Component, IMapPickUp
{
    public enum Event
    {
        GetRecoverySpot = 0,
        DisableRecoveryIcon = 1,
        MoveFloatOrigin = 2,
    }

    public record RecoverySpotParam(string RecoverySpotId);

    public void OnHitPlayer() { }
}

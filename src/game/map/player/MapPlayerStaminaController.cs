/// <summary>
/// Declares the event keys for tutorial state changes and stamina syncing.
/// </summary>
public class MapPlayerStaminaController
{
    public enum Event
    {
        ToTutorialState = 0,
        BackState = 1,
    }

    public enum ReceiveEvent
    {
        SyncStamina = 0,
    }
}

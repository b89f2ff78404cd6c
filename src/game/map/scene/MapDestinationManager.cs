/// <summary>
/// Declares three event keys about the destination, with fixed values from 0 to 2.
/// </summary>
public class MapDestinationManager
{
    public enum Event
    {
        SetDestination = 0,
        ResetDestination = 1,
        AddDestinationQuestRoute = 2,
    }
}

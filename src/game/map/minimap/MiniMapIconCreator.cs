/// <summary>
/// Declares a single event for adding quest icons, without any logic.
/// </summary>
public class MiniMapIconCreator
{
    public enum Event
    {
        AddNewQuestIcon = 0,
    }
}

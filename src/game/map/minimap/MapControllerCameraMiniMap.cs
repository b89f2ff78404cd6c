/*
 * Declares the events of the minimap's camera, numbered 0 to 6, without any logic.
 */
namespace Map.Controller;

public class MapControllerCameraMiniMap
{
    public enum Event
    {
        Init = 0,
        ChangeMap = 1,
        LoadMap = 2,
        RequestIcon = 3,
        LongPress = 4,
        QuestTutorial = 5,
        FocusDestinationQuest = 6,
    }
}

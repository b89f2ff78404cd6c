namespace Brevant.EventOperations;

public class SequenceStart
{
    public enum Event
    {
        Start = 0,
        End = 1,
        ShowUI = 2,
        HideUI = 3,
        LoadScene = 4,
        DungeonDelete = 5,
    }
}

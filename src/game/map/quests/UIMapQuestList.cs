public class UIMapQuestList
{
    public enum Event
    {
        Detail = 0,
        UpdateQuest = 1,
        Close = 2,
        Destroy = 3,
        OnOpenDetail = 4,
        OnCloseDetail = 5,
        OpenDetail = 6,
    }
}

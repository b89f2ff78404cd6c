public class UIMapQuestToastMessage
{
    public enum Event
    {
        Close = 0,
    }
}

public class UIMapQuestHintDialog
{
    public enum Event
    {
        Close = 0,
    }
}

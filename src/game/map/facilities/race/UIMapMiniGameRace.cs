public class UIMapMiniGameRace
{
    public enum ControllerEvent
    {
        Left = 0,
    }

    public enum Event
    {
        ShowAfterPlayScore = 0,
    }
}

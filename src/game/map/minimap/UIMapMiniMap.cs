public class UIMapMiniMap
{
    public enum Event
    {
        OnClose = 0,
        OnHexChange = 1,
        OnExternal = 2,
        OnQuestList = 3,
        OnHelp = 4,
    }

    public enum ReceiveEvent
    {
        Block = 0,
    }
}

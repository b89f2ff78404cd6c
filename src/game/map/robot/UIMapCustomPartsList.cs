/// <summary>
/// Holds only two sets of event keys, sent and received.
/// </summary>
public class UIMapCustomPartsList
{
    public enum Event
    {
        ChangeParts = 0,
        HideLegList = 1,
        ShowLegList = 2,
    }

    public enum ReceiveEvent
    {
        SelectParts = 0,
        SetListener = 1,
    }
}

/// <summary>
/// Holds event keys for a treasure box's visibility and origin shifts.
/// </summary>
public class MapTreasureBox
{
    public enum Event
    {
        MoveFloatOrigin = 0,
        Hide = 1,
        Show = 2,
        OnChangeAppear = 3,
    }
}

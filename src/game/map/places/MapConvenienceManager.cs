/// <summary>
/// Holds three event keys: for a response, one removal and total removal.
/// </summary>
public class MapConvenienceManager
{
    public enum Event
    {
        OnResponse = 0,
        OnRemoveConvenience = 1,
        DestroyAll = 2,
    }
}

/// <summary>
/// Holds event keys that tell town responses from dungeon ones.
/// </summary>
public class MapItemManager
{
    public enum Event
    {
        OnResponse = 0,
        OnDungeonResponse = 1,
        DestroyAll = 2,
    }
}

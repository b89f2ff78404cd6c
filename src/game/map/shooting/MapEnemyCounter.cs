/// <summary>
/// Declares the counter's one event, a request for an entity.
/// </summary>
public class MapEnemyCounter
{
    public enum Event
    {
        RequestEntity = 0,
    }
}

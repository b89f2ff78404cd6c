/// <summary>
/// Declares the requests for adding and replacing fish, without logic.
/// </summary>
public class MapFishManager
{
    public enum ReceiveEvent
    {
        AddFish = 0,
        ReplaceFish = 1,
    }
}

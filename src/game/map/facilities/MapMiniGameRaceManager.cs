public class MapMiniGameRaceManager
{
    public enum ReceiveEvent
    {
        InsertCoin = 0,
        GetItem = 1,
        Crash = 2,
    }
}

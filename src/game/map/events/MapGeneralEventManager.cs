public class MapGeneralEventManager
{
    public enum ReceiveEvent
    {
        ReceiveEvent = 0,
        SkipReserveEvent = 5,
        RegisterOncePlayType = 6,
        UnRegisterOncePlayType = 7,
        PlayReserveEvent = 8,
    }

    public enum Event
    {
        ReceiveGeneralEvent = 0,
        FinishGeneralEvent = 1,
    }
}

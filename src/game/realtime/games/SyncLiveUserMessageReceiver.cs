namespace Brevant.Realtime;

public class SyncLiveUserMessageReceiver
{
    public enum Event
    {
        ReceiveChat = 0,
        ReceiveGiftNotice = 1,
    }
}

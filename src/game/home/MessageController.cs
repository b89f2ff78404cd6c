namespace Brevant;

public class MessageController
{
    public enum ReceiveEvent
    {
        UserGiftMessage = 0,
        OnNewsPlay = 1,
        UpdateGift = 2,
        Notice = 3,
        UpdateGiftMessage = 4,
        ShowGift = 5,
        ShowNews = 6,
    }
}

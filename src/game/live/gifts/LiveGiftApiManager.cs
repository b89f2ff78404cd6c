namespace Brevant.Live;

public class LiveGiftApiManager
{
    public enum RecieveEvent
    {
        SendGift = 0,
        FavoriteGift = 1,
    }
}

namespace Brevant;

public class UIHome
{
    public enum ReceiveEvent
    {
        ChangeState = 0,
        Enter = 1,
        PushLive = 2,
        HeaderShow = 3,
        Show = 4,
    }

    public enum Event
    {
        Live = 0,
        MyRoom = 1,
        Map = 2,
        Letter = 3,
        Menu = 4,
        LockToast = 5,
        Ranking = 6,
        News = 7,
    }
}

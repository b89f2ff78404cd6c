public class UIUserRankUp
{
    public enum Event
    {
        Finish = 0,
    }
}

namespace Brevant.Live;

public class UILiveCheerRanking
{
    public enum ReceiveEvent
    {
        ActiveRanking = 0,
    }
}

namespace Brevant.Live;

public class UILivePractice
{
    public enum ReceivedEvent
    {
        Hide = 1,
    }
}

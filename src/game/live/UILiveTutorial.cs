namespace Brevant.Live;

public class UILiveTutorial
{
    public enum Event
    {
        End = 0,
    }
}

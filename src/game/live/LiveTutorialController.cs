namespace Brevant.Live;

public class LiveTutorialController
{
    public enum ReceiveEvent
    {
        Commic = 0,
        OpenTutorial = 1,
        CloseYellTutorial = 2,
    }

    public enum Event
    {
        Transparent = 0,
    }
}

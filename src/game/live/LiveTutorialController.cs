/*
 * Declares the event values and the parameter record for a live's tutorial; OpenTutorialParam
 * pairs the tutorial to show with a Type.
 */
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

    public enum Type
    {
        None = 0,
        Transparent = 1,
        ChangeSimple = 2,
    }

    public record OpenTutorialParam(UILiveTutorial.TutorialType TutorialType, Type Type);
}

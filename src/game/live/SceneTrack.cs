/*
 * Declares one event value in each of two enums, without logic.
 */
namespace Brevant.Live;

public class SceneTrack
{
    public enum Event
    {
        OnLoadScene = 0,
    }

    public enum ReceivedEvent
    {
        SetEnableTransition = 0,
    }
}

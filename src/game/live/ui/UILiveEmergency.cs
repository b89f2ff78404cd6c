/*
 * Holds only the keys for loading, playing and stopping an emergency display.
 */
namespace Brevant.Live;

public class UILiveEmergency
{
    public enum ReceivedEvent
    {
        Play = 0,
        Stop = 1,
        Load = 2,
    }
}

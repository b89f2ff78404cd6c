/*
 * Only names the events for muting and unmuting; it handles none.
 */
namespace Brevant.Live;

public class AudioTrack
{
    public enum ReceiveEvent
    {
        Mute = 0,
        Unmute = 1,
    }
}

/*
 * Gives the one event of this track a fixed number.
 */
namespace Brevant.Live;

public class AvatarTrack
{
    public enum Event
    {
        DispActorName = 0,
    }
}

/*
 * Only scopes the event id for a grab.
 */
namespace Quorix.Pelloma;

public class GrabTrackPlayer
{
    public enum Event
    {
        Grab = 0,
    }
}

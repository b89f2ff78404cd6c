/*
 * Declares `Create`, the single event of an accessory track.
 */
namespace Brevant.Live;

public class AccessoryTrack
{
    public enum Event
    {
        Create = 0,
    }
}

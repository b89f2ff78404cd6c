/*
 * Only names the events for creating and reverting; it sends none.
 */
namespace Brevant;

public class AvatarOrnament
{
    public enum Event
    {
        Create = 0,
        Revert = 1,
    }
}

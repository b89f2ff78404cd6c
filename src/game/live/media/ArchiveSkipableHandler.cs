/*
 * Only scopes the event ids for registering and unregistering.
 */
namespace Quorix.Pelloma;

public class ArchiveSkipableHandler
{
    public enum ReceivedEvent
    {
        Register = 0,
        Unregister = 1,
    }
}

/*
 * Carries one event key, `Request`, whose type differs from `SubEventTalk.Event`.
 */
namespace Brevant.EventOperations;

public class MoveTalkLoad
{
    public enum Event
    {
        Request = 0,
    }
}

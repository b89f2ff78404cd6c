/*
 * Carries one event key, `Request`, distinct by type from `MoveTalkLoad.Event.Request`.
 */
namespace Brevant.EventOperations;

public class SubEventTalk
{
    public enum Event
    {
        Request = 0,
    }
}

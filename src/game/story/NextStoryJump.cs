/*
 * Carries a single event key, `Jump`, and no behaviour.
 */
namespace Brevant.EventOperations;

public class NextStoryJump
{
    public enum Event
    {
        Jump = 0,
    }
}

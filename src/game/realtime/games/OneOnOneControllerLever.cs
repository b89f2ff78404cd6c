/*
 * Declares the event codes Using and UnUse for a lever.
 */
namespace Brevant.Realtime;

public class OneOnOneControllerLever
{
    public enum ReceiveEvent
    {
        Using = 0,
        UnUse = 1,
    }
}

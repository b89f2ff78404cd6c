/*
 * Declares Use, the one event code for a controller button.
 */
namespace Brevant.Realtime;

public class OneOnOneControllerButton
{
    public enum ReceiveEvent
    {
        Use = 0,
    }
}

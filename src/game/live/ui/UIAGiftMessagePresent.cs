/*
 * Holds one outgoing event key, `Open`, and no logic.
 */
namespace Brevant.Live;

public class UIAGiftMessagePresent
{
    public enum Event
    {
        Open = 0,
    }
}

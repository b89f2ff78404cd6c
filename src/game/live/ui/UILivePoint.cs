/*
 * Holds one key, for hiding the live point information.
 */
namespace Brevant.Live;

public class UILivePoint
{
    public enum ReceiveEvent
    {
        LivePointInfoHide = 0,
    }
}

/*
 * Holds only the keys by which a back button is switched, resumed, stopped or moved.
 */
namespace Brevant.Live;

public class UILiveBackButton
{
    public enum ReceiveEvent
    {
        SetActive = 0,
        Resume = 1,
        Stop = 2,
        AdjustPosition = 3,
    }
}

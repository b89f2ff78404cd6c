/*
 * Holds one key, for switching the description on or off.
 */
namespace Brevant.Live;

public class UILiveDescription
{
    public enum ReceiveEvent
    {
        SetActive = 0,
    }
}

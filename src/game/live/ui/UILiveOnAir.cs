/*
 * Holds one key, for switching the on-air sign.
 */
namespace Brevant.Live;

public class UILiveOnAir
{
    public enum ReceiveEvent
    {
        OnSetActive = 0,
    }
}

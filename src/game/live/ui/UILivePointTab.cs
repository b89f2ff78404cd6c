/*
 * Holds one key, which tells that a tab was clicked.
 */
namespace Brevant.Live;

public class UILivePointTab
{
    public enum Event
    {
        OnClick = 0,
    }
}

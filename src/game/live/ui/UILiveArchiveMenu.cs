/*
 * Holds only the keys for filling, opening and closing an archive list item, without state or
 * logic.
 */
namespace Brevant.Live;

public class UILiveArchiveMenu
{
    public enum Event
    {
        InitListItem = 0,
        OpenListItem = 1,
        CloseListItem = 2,
    }
}

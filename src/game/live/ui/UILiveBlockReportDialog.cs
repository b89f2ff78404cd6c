/*
 * Holds one key, which tells that a user was blocked.
 */
namespace Brevant.Live;

public class UILiveBlockReportDialog
{
    public enum Event
    {
        OnBlockUser = 0,
    }
}

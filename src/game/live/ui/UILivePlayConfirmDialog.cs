/*
 * Holds one key, which asks to play an archive.
 */
namespace Brevant.Live;

public class UILivePlayConfirmDialog
{
    public enum Event
    {
        PlayArchive = 0,
    }
}

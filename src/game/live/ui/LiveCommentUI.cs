/*
 * Holds one event key, `Open`, and no logic of its own.
 */
namespace Brevant.Live;

public class LiveCommentUI
{
    public enum ReceiveEvent
    {
        Open = 0,
    }
}

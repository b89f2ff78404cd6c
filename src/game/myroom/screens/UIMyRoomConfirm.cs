/*
 * Only holds the Event values; an Event left unset equals Disp.
 */
namespace Brevant;

public class UIMyRoomConfirm
{
    public enum Event
    {
        Disp = 0,
        Placement = 1,
        Close = 2,
    }
}

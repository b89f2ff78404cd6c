/*
 * Names four events for a stored piece, from display to cancel.
 */
namespace Brevant;

public class UIMyRoomStoreConfirm
{
    public enum Event
    {
        Disp = 0,
        Place = 1,
        Sell = 2,
        Cancel = 3,
    }
}

/*
 * Names a single event, the closing of a sort dialog.
 */
namespace Brevant;

public class UIMyRoomShopSort
{
    public enum Event
    {
        Close = 0,
    }
}

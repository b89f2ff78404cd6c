/*
 * Names the events of a list: select, filter, order, close.
 */
namespace Brevant;

public class UIMyRoomShopList
{
    public enum Event
    {
        Select = 0,
        Filter = 1,
        Order = 2,
        Close = 3,
    }
}

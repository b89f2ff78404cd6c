/*
 * Names a single event, Close, with the value 0.
 */
namespace Brevant;

public class UIMyRoomStoreSort
{
    public enum Event
    {
        Close = 0,
    }
}

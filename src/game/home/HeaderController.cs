namespace Brevant;

public class HeaderController
{
    public enum Event
    {
        CloseShop = 0,
    }

    public enum ReceiveEvent
    {
        AGiftMessage = 0,
    }
}

using Brevant.Net;
using Quorix.SimpleEvent;

namespace Brevant;

/// Opens the letters from the header.
public class HeaderController : OutGameController
{
    public enum Event
    {
        CloseShop = 0,
    }

    public enum ReceiveEvent
    {
        AGiftMessage = 0,
    }

    public class AGiftMessageParam
    {
        /// When the letters close.
        public Action? OnClose;
    }
}

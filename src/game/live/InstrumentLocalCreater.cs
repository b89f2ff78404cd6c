using Brevant.Net;

namespace Brevant.Live;

public class InstrumentLocalCreater
{
    public enum ReceiveEvent
    {
        Create = 0,
    }

    public class Param
    {
        public required GiftItem Gift;
    }
}

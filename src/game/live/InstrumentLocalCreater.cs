namespace Brevant.Live;

public class InstrumentLocalCreater
{
    public enum ReceiveEvent
    {
        Create = 0,
    }
}

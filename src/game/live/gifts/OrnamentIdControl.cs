namespace Brevant;

public class OrnamentIdControl
{
    public enum Event
    {
        PutOnLocalCostume = 0,
        PutOnLocalAccessory = 1,
        PutOffLocalCostume = 2,
        PutOffLocalAccessory = 3,
    }

    public enum RecieveEvent
    {
        PutOn = 0,
        PutOff = 1,
    }
}

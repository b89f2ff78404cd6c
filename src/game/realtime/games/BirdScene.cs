namespace Brevant.Realtime;

public class BirdScene
{
    public enum Event
    {
        GetPoint = 0,
    }
}

namespace Brevant.Realtime;

public class FruitsScene
{
    public enum Event
    {
        GetPoint = 0,
    }
}

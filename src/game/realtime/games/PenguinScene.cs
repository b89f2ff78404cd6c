namespace Brevant.Realtime;

public class PenguinScene
{
    public enum Event
    {
        GetPoint = 0,
    }
}

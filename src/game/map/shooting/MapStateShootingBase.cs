public class MapStateShootingBase
{
    public enum Event
    {
        Start = 0,
        End = 1,
    }
}

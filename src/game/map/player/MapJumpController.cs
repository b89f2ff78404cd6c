public class MapJumpController
{
    public enum Event
    {
        MapJump = 0,
    }
}

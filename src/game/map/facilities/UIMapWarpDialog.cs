public class UIMapWarpDialog
{
    public enum Event
    {
        ApplyRealIcon = 0,
    }
}

public class UIMapStation
{
    public enum Event
    {
        Decide = 0,
        Back = 1,
    }
}

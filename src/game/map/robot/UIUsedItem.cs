public class UIUsedItem
{
    public enum Event
    {
        OnClick = 0,
    }
}

/// <summary>
/// Declares the status screen's single event key, Close.
/// </summary>
public class UIUserStatusUp
{
    public enum Event
    {
        Close = 0,
    }
}

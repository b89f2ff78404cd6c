/// <summary>
/// Declares the one event of this screen, going back.
/// </summary>
public class UIMapARCaribration
{
    public enum Event
    {
        Back = 0,
    }
}

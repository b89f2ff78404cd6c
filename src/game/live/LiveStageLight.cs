/// <summary>
/// Scopes the event key `ChangeColor`; the class itself holds no state.
/// </summary>
public class LiveStageLight
{
    public enum RecvEvent
    {
        ChangeColor = 0,
    }
}

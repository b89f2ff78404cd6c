/// <summary>
/// Holds no state or behaviour, only the key for a movement event.
/// </summary>
public class CharacterPosition
{
    public enum Event
    {
        CharaMove = 0,
    }
}

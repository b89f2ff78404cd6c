/// A post box at the roadside.
public class MapPostBox : Component
{
    public enum Event
    {
        /// With a `MapStateLetter.PostParam`.
        GoStateLetter = 0,
    }
}

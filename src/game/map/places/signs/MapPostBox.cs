/// <summary>A post box at the roadside.</summary>
public class MapPostBox : Component
{
    public enum Event
    {
        /// <summary>With a `MapStateLetter.PostParam`.</summary>
        GoStateLetter = 0,
    }
}

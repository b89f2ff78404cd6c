namespace Brevant;

/// <summary>Gives a dungeon colours of its own at the edges of the screen.</summary>
public class MapScreenGradientData : Component
{
    public ScreenGradientData Data = new();
}

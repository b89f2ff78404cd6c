namespace Brevant;

/// <summary>Sets the light of a stage while an object with this component is on it.</summary>
public class EventHour : Component
{
    public Color Sunlight { get; set; }
    public Color AmbientSky { get; set; }
    public Color AmbientHorizon { get; set; }
    public Color AmbientGround { get; set; }

    public void Shine()
    {
        Drawing.Sunlight = Sunlight;
        Drawing.AmbientSky = AmbientSky;
        Drawing.AmbientHorizon = AmbientHorizon;
        Drawing.AmbientGround = AmbientGround;
    }
}

namespace Brevant;

/// While it stands on a stage, that has this light.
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

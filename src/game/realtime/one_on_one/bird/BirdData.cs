namespace Brevant.Realtime.Bird;

/// Settings of the bird game.
public class BirdData : DataAsset
{
    public float StickMass = 1.5f,
        BoxMass = 1;

    /// Seconds for aiming.
    public int PlayTime = 30;
}

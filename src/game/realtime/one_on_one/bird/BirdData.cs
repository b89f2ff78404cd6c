namespace Brevant.Realtime.Bird;

/// What a designer sets of the bird game.
public class BirdData : DataAsset
{
    public float StickMass = 1.5f,
        BoxMass = 1;

    /// Seconds for aiming.
    public int PlayTime = 30;
}

namespace Brevant.Realtime.Bird;

/// <summary>Settings of the bird game.</summary>
public class BirdData : DataAsset
{
    public float StickMass = 1.5f,
        BoxMass = 1;

    /// <summary>Seconds for aiming.</summary>
    public int PlayTime = 30;
}

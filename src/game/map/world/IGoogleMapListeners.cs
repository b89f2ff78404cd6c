namespace Brevant;

/// Loads the world, and tells when it is there. Its tasks run on the world itself, not on who asks.
public interface IGoogleMapLoadListener
{
    /// Calls back once nothing is being loaded.
    void WaitMapLoad(Action? onComplete);

    /// Shows the world again, after another scene has hidden it.
    void StartMapLoad(Action? onComplete);

    /// Drops a load that was asked for and hasn't begun.
    void StopNextMapLoad();
}

public interface IGoogleMapTilesListener
{
    List<MapFeature> GetAllAreaWater();
}

public interface IWaterResolver
{
    /// In map units; -1 when nothing can tell.
    float GetWaterDistance(Vector3 point);
}

public interface IGoogleMapRoadLatticeListener
{
    /// Whether crossings get their signals yet.
    bool IsCreateSignal { get; }
}

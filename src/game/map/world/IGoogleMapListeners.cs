namespace Brevant;

/// <summary>Loads the world, and tells when it is there. Loading goes on even if the caller is destroyed.</summary>
public interface IGoogleMapLoadListener
{
    /// <summary>Calls back once nothing is being loaded.</summary>
    void WaitMapLoad(Action? onComplete);

    /// <summary>Shows the world again, after another scene has hidden it.</summary>
    void StartMapLoad(Action? onComplete);

    /// <summary>Drops a load that was asked for and hasn't begun.</summary>
    void StopNextMapLoad();
}

public interface IGoogleMapTilesListener
{
    List<MapFeature> GetAllAreaWater();
}

public interface IWaterResolver
{
    /// <summary>In map units; -1 when nothing can tell.</summary>
    float GetWaterDistance(Vector3 point);
}

public interface IGoogleMapRoadLatticeListener
{
    /// <summary>Whether crossings get their signals yet.</summary>
    bool IsCreateSignal { get; }
}

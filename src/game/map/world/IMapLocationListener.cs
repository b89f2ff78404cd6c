using System.Collections;

namespace Brevant;

/// <summary>Where the player himself is.</summary>
public interface IMapLocationListener
{
    LatLng CurrentLatLng { get; }

    /// <summary>The last start ended without a place.</summary>
    bool IsError { get; }

    /// <summary>A task that ends with a place or an error, and has told the player why.</summary>
    IEnumerator StartLocation();

    void StopLocation();
}

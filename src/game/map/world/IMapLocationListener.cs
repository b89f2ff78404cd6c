using System.Collections;

namespace Brevant;

/// Where the player himself is.
public interface IMapLocationListener
{
    LatLng CurrentLatLng { get; }

    /// How the last start ended.
    bool IsError { get; }

    /// A task that ends with a place or an error, and has told the player why.
    IEnumerator StartLocation();

    void StopLocation();
}

using System.Collections;

namespace Brevant;

/// Where the player himself is.
public interface IMapLocationListener
{
    LatLng CurrentLatLng { get; }

    /// The last start ended without a place.
    bool IsError { get; }

    /// A task that ends with a place or an error, and has told the player why.
    IEnumerator StartLocation();

    void StopLocation();
}

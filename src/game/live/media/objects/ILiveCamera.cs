namespace Quorix.Pelloma.Media;

/// The camera of the live, in the `ServiceLocator`.
public interface ILiveCamera
{
    /// The layers that it sees.
    int LayerMask { get; }

    /// None while no camera shows the live.
    Transform? GetCurrentView();
}

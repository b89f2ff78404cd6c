namespace Quorix.Pelloma.Media;

/// <summary>The camera of the live, in the `ServiceLocator`.</summary>
public interface ILiveCamera
{
    /// <summary>The layers that it sees.</summary>
    int LayerMask { get; }

    /// <summary>None while no camera shows the live.</summary>
    Transform? GetCurrentView();
}

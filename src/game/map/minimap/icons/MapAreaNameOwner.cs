namespace Brevant;

/// <summary>Tells when the piece of the map on which a name lies is removed.</summary>
public class MapAreaNameOwner : Component
{
    public event Action? WhenGone;

    protected override void OnDestroyed() => WhenGone?.Invoke();
}

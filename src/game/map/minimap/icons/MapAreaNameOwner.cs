namespace Brevant;

/// <summary>Tells when the piece of the map is gone on which a name lies.</summary>
public class MapAreaNameOwner : Component
{
    public event Action? WhenGone;

    protected override void OnDestroyed() => WhenGone?.Invoke();
}

using Quorix.SimpleEvent;

namespace Brevant.Live;

/// The name of the performer who comes on the stage.
public class UILiveActorName : Component
{
    public const string kAssetPath = "UI/UILiveActorName";

    /// Below 0 the name goes; 0 changes nothing.
    public record EventParam(int Id, string Description);

    public void Initialize(IDispatcher dispatcher) { }
}

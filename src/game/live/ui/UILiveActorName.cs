using Quorix.SimpleEvent;

namespace Brevant.Live;

/// The name of the performer who comes on the stage.
public class UILiveActorName : Component
{
    public const string kAssetPath = "UI/UILiveActorName";

    public void Initialize(IDispatcher dispatcher) { }
}

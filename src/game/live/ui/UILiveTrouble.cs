using Quorix;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// Covers the stage when the broadcast has broken off.
public class UILiveTrouble : Component
{
    public const string AssetPath = "UI/Common/UILiveTrouble";

    public static IFuture<UILiveTrouble> Create(
        Transform parent,
        IDispatcher dispatcher,
        int pellomaId,
        bool needTransition
    ) => UIManager.I.CreateUI<UILiveTrouble>(AssetPath, parent);
}

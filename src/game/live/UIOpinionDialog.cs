using Quorix.UGUIExtension;

namespace Brevant;

/// Asks a viewer on the way out how the live was.
public class UIOpinionDialog : UIDialogBase
{
    public const string AssetPath = "UI/UIOpinionDialog";

    public override UITransitionBase? GetTransition() => Object.Get<UITransitionBase>();
}

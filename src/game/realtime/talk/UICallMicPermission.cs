/*
 * Shows a message in a stacked dialog whose text and height come from its `Param`, until a click
 * pops it.
 */
using System.Collections;
using Quorix.UGUIExtension;

namespace Brevant.Live.Service;

/// <summary>Says in a game why the player can't be heard.</summary>
public sealed class UICallMicPermission : AppStackableUI<UICallMicPermission.Param>
{
    public const string AssetPath = "UI/RealTimeCommon/UICallMicPermission";
    const float DefaultHeight = 680,
        LargeHeight = 900;

    Text m_Message;
    Box m_DialogRect;

    public class Param : UIStacker.DefaultParam
    {
        public string Message = "";
        public bool UseLargeDialog;
    }

    public override UITransitionBase? GetTransition() => Object.Get<UITransitionMoveAlphaFade>();

    /// <summary>
    /// Left empty, so the back key does nothing here.
    /// </summary>
    protected override void OnBackKey() { }

    protected override IEnumerator OnOpen(Param? param)
    {
        // A param is required: null throws here.
        m_Message.Value = param!.Message;
        // Only the height changes, to 900 or 680; the width stays as it was.
        m_DialogRect.Size = m_DialogRect.Size with { Y = param.UseLargeDialog ? LargeHeight : DefaultHeight };
        return base.OnOpen(param);
    }

    void OnClick() => Stacker.Pop();
}

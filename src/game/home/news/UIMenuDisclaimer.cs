/*
 * Shows a titled text in a page that reports back to its caller when it has closed. `OnOpen`
 * stores the parameter, fills the page and connects the close button. That button and `OnEscape`
 * both end in `OnClickBack`, which pops the page and runs `OnCloseComplete` after the pop.
 */
using System.Collections;
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.UGUIExtension;

namespace Brevant;

public class UIMenuDisclaimerParam : UIStacker.DefaultParam
{
    public required string Title;
    public NewsContent[]? Contents;
    public Action? OnCloseComplete;

    public UIMenuDisclaimerParam() => canHideAnimation = canHideCallback = false;
}

/// What the user should know before he pays for a live.
public class UIMenuDisclaimer : AppStackableUI<UIMenuDisclaimerParam>
{
    public const string AssetPath = "UI/UIMenuDisclaimer";

    Text m_Title;
    Button m_ButtonClose;
    UINewsContentController m_controller;

    [NonSerialized]
    UIMenuDisclaimerParam m_Param;

    public override UITransitionBase? GetTransition() => Object.Get<UITransitionBase>();

    protected override IEnumerator OnOpen(UIMenuDisclaimerParam? param)
    {
        m_Param = param!;
        m_Title.Value = m_Param.Title;
        m_controller.Init();
        if (m_Param.Contents != null)
            m_controller.SetContent(m_Param.Contents, -1);
        m_ButtonClose.Clicked += OnClickBack;
        yield break;
    }

    void OnClickBack() => Stacker.Pop().ObserveComplete(() => m_Param.OnCloseComplete?.Invoke());

    public override void OnEscape(Action? onComplete)
    {
        OnClickBack();
        // Runs right after the pop was asked for and doesn't wait for it, unlike
        // `OnCloseComplete`.
        onComplete?.Invoke();
    }
}

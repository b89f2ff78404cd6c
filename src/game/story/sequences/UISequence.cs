using System.Collections;
using Quorix.UGUIExtension;

namespace Brevant;

public class UISequenceParam : UIStacker.DefaultParam
{
    public Action? OnSkip;
}

/// Lies over a cut-scene, with the button that ends it.
public class UISequence : AppStackableUI<UISequenceParam>
{
    public const string AssetPath = "UI/UISequence";

    Button m_SkipButton;

    [NonSerialized]
    UISequenceParam? m_param;
    bool m_IsShowSkipButton;

    protected override IEnumerator OnOpen(UISequenceParam? param)
    {
        m_param = param;
        ShowSkipButton(false);
        yield break;
    }

    public void ShowSkipButton(bool isShow)
    {
        m_IsShowSkipButton = isShow;
        m_SkipButton.Object.ActiveSelf = isShow;
    }

    void OnClickSkip() => m_param?.OnSkip?.Invoke();

    public override void OnEscape(Action? onComplete)
    {
        if (!m_IsShowSkipButton)
            return;
        OnClickSkip();
        onComplete?.Invoke();
    }

    public override UITransitionBase? GetTransition() => Object.Get<UITransitionBase>();
}

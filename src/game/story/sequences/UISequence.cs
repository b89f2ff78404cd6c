/*
 * Offers the skip button over a cut-scene and passes a press to the callback in its parameter. The
 * button starts hidden, and ShowSkipButton decides when skipping is possible.
 */
using System.Collections;
using Quorix.UGUIExtension;

namespace Brevant;

public class UISequenceParam : UIStacker.DefaultParam
{
    public Action? OnSkip;
}

/// <summary>Lies over a cut-scene, with the button that ends it.</summary>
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

    protected override void OnBackKey()
    {
        // The back key acts as the skip button and so does nothing while that is hidden.
        if (!m_IsShowSkipButton)
            return;
        OnClickSkip();
    }
}

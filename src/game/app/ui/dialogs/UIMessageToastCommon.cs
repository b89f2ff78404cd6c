using System.Collections;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>A short message that closes itself after a moment, or at a touch.</summary>
public class UIMessageToastCommon : AppStackableUI<UIStacker.DefaultParam>
{
    const float ShowSecond = 2;

    float m_LeftSeconds;

    /// <summary>True when its time ended below another screen: then it doesn't appear again.</summary>
    bool m_IsOver;

    public override UITransitionBase? GetTransition() => m_IsOver ? null : base.GetTransition();

    public void OnCloseButton()
    {
        m_LeftSeconds = 0;
        PopSelf();
    }

    protected override void OnBackKey() => OnCloseButton();

    protected override IEnumerator OnOpen(UIStacker.DefaultParam? param)
    {
        m_LeftSeconds = ShowSecond;
        yield break;
    }

    protected override IEnumerator OnShow()
    {
        m_IsOver = m_LeftSeconds <= 0;
        if (m_IsOver)
            PopSelf();
        yield break;
    }

    protected override void OnFrame()
    {
        if (m_LeftSeconds > 0 && (m_LeftSeconds -= Clock.Delta) <= 0)
            PopSelf();
    }

    // Screens that were opened over it stay.
    void PopSelf() => Stacker.PopIf<UIMessageToastCommon>();
}

using System.Collections;
using Quorix.UGUIExtension;

namespace Brevant;

/// A short message that closes itself after a moment, or at a touch.
public class UIMessageToastCommon : AppStackableUI<UIStacker.DefaultParam>
{
    const float ShowSecond = 2;

    float m_LeftSeconds;

    public void OnCloseButton()
    {
        m_LeftSeconds = 0;
        PopSelf();
    }

    protected override void OnBackKey() => OnCloseButton();

    protected override IEnumerator OnShow()
    {
        m_LeftSeconds = ShowSecond;
        yield break;
    }

    protected override void OnFrame()
    {
        if (m_LeftSeconds > 0 && (m_LeftSeconds -= Clock.Delta) <= 0)
            PopSelf();
    }

    // Under another screen it waits: its time begins anew when it shows again.
    void PopSelf()
    {
        if (Stacker.Peek() == (IStackableUI)this)
            Stacker.Pop();
    }
}

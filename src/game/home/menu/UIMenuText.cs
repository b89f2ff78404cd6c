using System.Collections;
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>A text of the server's with its title. The screen below stays in sight.</summary>
public class UIMenuTextParam : UIStacker.DefaultParam
{
    public required string Title;
    public NewsContent[]? Contents;

    /// <summary>Called once the page has gone.</summary>
    public Action? OnCloseComplete;

    protected UIMenuTextParam() => canHideAnimation = canHideCallback = false;
}

public abstract class UIMenuText : AppStackableUI<UIMenuTextParam>
{
    /// <summary>The pictures of these texts have no versions.</summary>
    const int NoVersion = -1;

    Text m_Title;
    UINewsContentController m_controller;

    protected override IEnumerator OnOpen(UIMenuTextParam? param)
    {
        m_Title.Value = m_Param.Title;
        m_controller.Init();
        m_controller.SetContent(m_Param.Contents, NoVersion);
        yield break;
    }

    public void OnClickBack() => Stacker.Pop().ObserveComplete(() => m_Param.OnCloseComplete?.Invoke());

    protected override void OnBackKey() => OnClickBack();
}

/*
 * Both buttons invoke the same callback, so the caller learns that the dialog was answered but not
 * which button was pressed. The back key clicks the right button and so takes the same path.
 */
using System.Collections;
using Brevant;
using Quorix.UGUIExtension;

public class UIMapOpeningStoryDialogParam : UIStacker.DefaultParam
{
    public Action? OnClickButton;
}

/// <summary>The opening asks something, and goes on whatever is answered.</summary>
public class UIMapOpeningStoryDialog : AppStackableUI<UIMapOpeningStoryDialogParam>
{
    public const string AssetPath = "UI/UIMapOpeningStoryDialog";

    Button m_LeftButton,
        m_RightButton;

    protected override IEnumerator OnOpen(UIMapOpeningStoryDialogParam? param)
    {
        m_LeftButton.Clicked += () => param?.OnClickButton?.Invoke();
        m_RightButton.Clicked += () => param?.OnClickButton?.Invoke();
        yield break;
    }

    protected override void OnBackKey() => m_RightButton.Click();
}

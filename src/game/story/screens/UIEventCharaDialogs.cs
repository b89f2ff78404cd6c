/*
 * Asks the player a question, either with a button for each text or with yes and no. `OnOpen`
 * fills the controls from a param, which must not be null, and ties the buttons to the caller's
 * callbacks. After an answer, one dialog disables its buttons and the other forgets its callbacks.
 */
using System.Collections;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>One of several performers, by a button for each.</summary>
public class UIEventCharaSelectDialog : AppStackableUI<UIEventCharaSelectDialogParam>
{
    public const string AssetPath = "UI/UIEventCharaSelectDialog";

    Text m_Title;

    /// <summary>As many buttons as a question may have.</summary>
    UIEventDialogButton[] m_Button = [];

    protected override IEnumerator OnOpen(UIEventCharaSelectDialogParam? param)
    {
        m_Title.Value = param!.Title;
        // Must come before the loop below: adding a handler makes a new delegate, so a button that
        // got `OnClick` earlier would lack this one.
        param.OnClick += _ =>
        {
            foreach (var button in m_Button.Take(param.ButtonText.Length))
                button.SetInteractable(false);
        };
        for (var i = 0; i < param.ButtonText.Length; i++)
            m_Button[i].Init(i, param.ButtonText[i], param.OnClick);
        // With 5 buttons and 3 texts, those at index 3 and 4 are hidden.
        foreach (var unused in m_Button.Skip(param.ButtonText.Length))
            unused.Object.ActiveSelf = false;
        yield break;
    }

    /// <summary>The back key is no answer.</summary>
    protected override void OnBackKey() { }
}

public class UIEventCharaSelectDialogParam : UIStacker.DefaultParam
{
    public string Title = "";
    public string[] ButtonText = [];
    public Action<int>? OnClick;
}

/// <summary>Yes or no; the back key says no.</summary>
public class UIEventCharaConfirmDialog : AppStackableUI<UIEventCharaConfirmDialogParam>
{
    public const string AssetPath = "UI/UIEventCharaConfirmDialog";

    Text m_Title;
    Button m_ButtonYes;
    Button m_ButtonNo;
    Action? m_OnClickYes;
    Action? m_OnClickNo;

    protected override IEnumerator OnOpen(UIEventCharaConfirmDialogParam? param)
    {
        m_Title.Value = param!.Title;
        m_OnClickYes = param.OnClickYes;
        m_OnClickNo = param.OnClickNo;
        m_ButtonYes.Clicked += OnClickYes;
        m_ButtonNo.Clicked += OnClickNo;
        yield break;
    }

    protected override void OnBackKey() => OnClickNo();

    void OnClickYes() => Answer(m_OnClickYes);

    void OnClickNo() => Answer(m_OnClickNo);

    void Answer(Action? answer)
    {
        // Cleared before the call, so that another press or the back key finds null and does
        // nothing; `answer` still holds the chosen callback.
        m_OnClickYes = m_OnClickNo = null;
        answer?.Invoke();
    }
}

public class UIEventCharaConfirmDialogParam : UIStacker.DefaultParam
{
    public string Title = "";
    public Action? OnClickYes;
    public Action? OnClickNo;
}

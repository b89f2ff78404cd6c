/*
 * Shows a message whose OK button and back key both run the caller's OnOkAction; the page doesn't
 * close itself, so what follows is up to that action.
 */
using System.Collections;
using Quorix.UGUIExtension;

namespace Brevant;

public class UIForceUpdateParam : UIStacker.DefaultParam
{
    public Action? OnOkAction;
    public string Message = "";
}

/// <summary>The game is too old for the server: OK leads to the new version.</summary>
public class UIForceUpdate : AppStackableUI<UIForceUpdateParam>
{
    public const string AssetPath = "UI/UIForceUpdate";

    Button m_ButtonOK;
    Text m_Message;
    Action? OnOkAction;

    protected override IEnumerator OnOpen(UIForceUpdateParam? param)
    {
        OnOkAction = param!.OnOkAction;
        m_Message.Value = param.Message;
        m_ButtonOK.Clicked += OnPushOK;
        yield break;
    }

    /// <summary>
    /// Back counts as OK, so the key is no way round the update.
    /// </summary>
    protected override void OnBackKey() => OnPushOK();

    void OnPushOK() => OnOkAction?.Invoke();
}

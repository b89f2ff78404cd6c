using System.Collections;
using Quorix.UGUIExtension;

namespace Brevant;

public class UIForceUpdateParam : UIStacker.DefaultParam
{
    public Action? OnOkAction;
    public string Message = "";
}

/// The game is too old for the server: OK leads to the new version.
public class UIForceUpdate : AppStackableUI<UIForceUpdateParam>
{
    public const string AssetPath = "UI/UIForceUpdate";

    Button m_ButtonOK;
    Text m_Message;
    Action? OnOkAction;

    public override UITransitionBase? GetTransition() => Object.Get<UITransitionBase>();

    protected override IEnumerator OnOpen(UIForceUpdateParam? param)
    {
        OnOkAction = param!.OnOkAction;
        m_Message.Value = param.Message;
        m_ButtonOK.Clicked += OnPushOK;
        yield break;
    }

    public override void OnEscape(Action? onComplete)
    {
        OnPushOK();
        onComplete?.Invoke();
    }

    void OnPushOK() => OnOkAction?.Invoke();
}

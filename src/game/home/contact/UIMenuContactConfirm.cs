using System.Collections;
using Brevant.Net;
using Quorix.UGUIExtension;

namespace Brevant;

public class UIMenuContactConfirmParam : UIStacker.DefaultParam
{
    public required string ContactTypeName;
    public required SendContactForm SendContactForm;
    public required Action<SendContactForm> OnClickSend;
    public required Action OnBack;
}

/// A letter to the makers as it will be sent.
public class UIMenuContactConfirm : AppStackableUI<UIMenuContactConfirmParam>
{
    public const string AssetPath = "UI/UIMenuContactConfirm";

    Text m_TypeText;
    Text m_MailText;
    Text m_ContentText;

    [NonSerialized]
    UIMenuContactConfirmParam m_Param;

    public override UITransitionBase? GetTransition() => Object.Get<UITransitionBase>();

    protected override IEnumerator OnOpen(UIMenuContactConfirmParam? param)
    {
        m_Param = param!;
        m_TypeText.Value = m_Param.ContactTypeName;
        m_MailText.Value = m_Param.SendContactForm.MailAddress;
        m_ContentText.Value = m_Param.SendContactForm.ContactText;
        yield break;
    }

    public void OnClickSend() => m_Param.OnClickSend(m_Param.SendContactForm);

    public void OnClickBack() => m_Param.OnBack();

    public override void OnEscape(Action? onComplete)
    {
        OnClickBack();
        onComplete?.Invoke();
    }
}

using System.Collections;
using Brevant.Net;
using Brevant.UI;
using Quorix.UGUIExtension;

namespace Brevant;

public class UIMenuContactParam : UIStacker.DefaultParam
{
    public required Action<SendContactForm> OnClickSend;
    public required Action OnBack;
}

/// A letter to the makers.
public class UIMenuContact : AppStackableUI<UIMenuContactParam>
{
    public const string AssetPath = "UI/UIMenuContact";

    /// As the choices stand in the template.
    static readonly ContactType[] Types = [ContactType.Game, ContactType.Opinion, ContactType.DataMigration];

    RadioButton m_TypeRadioButton;
    Text[] m_TypeNames = [];
    TextInput m_MailInput;
    TextInput m_TextInput;
    Button m_SendButton;

    [NonSerialized]
    UIMenuContactParam m_Param;
    int m_Type;

    public override UITransitionBase? GetTransition() => Object.Get<UITransitionBase>();

    protected override IEnumerator OnOpen(UIMenuContactParam? param)
    {
        m_Param = param!;
        m_TypeRadioButton.Setup(type => m_Type = type, 0);
        m_MailInput.Changed += _ => UpdateSendButton();
        m_TextInput.Changed += _ => UpdateSendButton();
        UpdateSendButton();
        yield break;
    }

    void UpdateSendButton() =>
        m_SendButton.Interactable = m_MailInput.Value.Contains('@') && m_TextInput.Value.Trim() != "";

    /// The letter is shown once more before it goes.
    public void OnClickDecide() =>
        Stacker.Push<UIMenuContactConfirm>(
            UIMenuContactConfirm.AssetPath,
            new UIMenuContactConfirmParam
            {
                ContactTypeName = m_TypeNames[m_Type].Value,
                OnClickSend = m_Param.OnClickSend,
                OnBack = () => Stacker.Pop(),
                SendContactForm = new SendContactForm
                {
                    ContactType = Types[m_Type],
                    MailAddress = m_MailInput.Value,
                    ContactText = m_TextInput.Value,
                    OsVersion = Device.System,
                    ModelName = Device.Model,
                    AppVersion = Device.Version,
                },
            }
        );

    public void OnClickBack() => m_Param.OnBack();

    public override void OnEscape(Action? onComplete)
    {
        OnClickBack();
        onComplete?.Invoke();
    }
}

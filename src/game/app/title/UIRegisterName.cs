/*
 * Asks for a user name and passes it to OnSubmit. When editing finishes, the trimmed text goes to
 * validation, whose message appears at the field; OK separately checks the length and either
 * submits or opens an error dialog. The page doesn't close itself: whoever pushed it pops it after
 * the registration.
 */
using System.Collections;
using Brevant.Net;
using Quorix.UGUIExtension;

namespace Brevant;

public class UIRegisterNameParam : UIStacker.DefaultParam
{
    public required Action<string> OnSubmit;
}

/// <summary>A new user's name.</summary>
public class UIRegisterName : AppStackableUI<UIRegisterNameParam>
{
    public const string AssetPath = "UI/UIRegisterName";
    const int UserNameWordCountMin = 2;
    const int UserNameWordCountMax = 8;

    /// <summary>Seconds after opening in which OK without a name is ignored, since that press was meant for the story's last line.</summary>
    const float Glance = 1.5f;

    InputFieldUtil.InputInfo m_NameInputEntry;
    Button m_OKButton;
    Action<string> m_OnSubmit;
    float m_SeenFrom;

    /// <summary>
    /// Together with the empty OnBackKey this keeps the user here until a name is accepted.
    /// </summary>
    protected override bool CanEscape() => false;

    protected override void OnBackKey() { }

    protected override IEnumerator OnOpen(UIRegisterNameParam? param)
    {
        m_OnSubmit = param!.OnSubmit;
        m_OKButton.Clicked += OnClickOK;
        m_NameInputEntry.InputField.Finished += name =>
            InputFieldUtil.RequestValidateText(name.Trim(), TextValidationType.UserName, m_NameInputEntry);
        // Typing removes the message about the earlier text.
        m_NameInputEntry.InputField.Changed += _ => ShowError("");
        ShowError("");
        // The end of the grace time: opened at 10, an empty OK is ignored at 11 and answered with
        // the dialog from 11.5 on.
        m_SeenFrom = Clock.Time + Glance;
        yield break;
    }

    void OnClickOK()
    {
        var name = m_NameInputEntry.InputField.Value;
        // A name that is already typed goes through even within the grace time.
        if (name == "" && Clock.Time < m_SeenFrom)
            return;
        // Both limits are included: 2 and 8 pass, 1 and 9 open the dialog.
        if (TextSigns.Count(name) is >= UserNameWordCountMin and <= UserNameWordCountMax)
        {
            m_OnSubmit(name);
            return;
        }
        UIManager.I.OpenSystemDialog(
            MessageDataManager.I.GetMessage(MessageId.CommonData.InputError),
            name == ""
                ? MessageDataManager.I.GetMessage(MessageId.CommonData.UserNameErrorMessageNonInput)
                : MessageDataManager.I.GetMessage(
                    MessageId.CommonData.UserNameErrorMessageWordCountOver,
                    UserNameWordCountMin,
                    UserNameWordCountMax
                )
        );
    }

    /// <summary>Shows at the field itself what the server says about the name.</summary>
    void ShowError(string message) => InputFieldUtil.SetValidateAttention(m_NameInputEntry, message);
}

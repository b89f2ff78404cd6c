/*
 * Offers four accounts and the terms as buttons, each tied to an action of the caller, and has a
 * separate background page. Neither page keeps state or closes itself, and both ignore the back
 * key, so the way out lies with the caller's actions.
 */
using System.Collections;
using Quorix.UGUIExtension;

namespace Brevant;

public class UIRegisterTitleParam : UIStacker.DefaultParam
{
    /// <summary>
    /// All five are required, so whoever builds the parameter must supply each one, and OnOpen can
    /// attach them without null checks.
    /// </summary>
    public required Action OnPushTwitter,
        OnPushLine,
        OnPushFacebook,
        OnPushMail,
        OnPushTerm;
}

/// <summary>Asks by which account somebody wants to register. The title doesn't lead here: a name is enough.</summary>
public class UIRegisterTitle : AppStackableUI<UIRegisterTitleParam>
{
    public const string AssetPath = "UI/UIRegisterTitle";

    Button m_TwitterButton;
    Button m_LineButton;
    Button m_FaceBookButton;
    Button m_MailButton;
    Button m_TermButton;

    protected override bool CanEscape() => false;

    protected override void OnBackKey() { }

    protected override IEnumerator OnOpen(UIRegisterTitleParam? param)
    {
        m_TwitterButton.Clicked += param!.OnPushTwitter;
        m_LineButton.Clicked += param.OnPushLine;
        m_FaceBookButton.Clicked += param.OnPushFacebook;
        m_MailButton.Clicked += param.OnPushMail;
        m_TermButton.Clicked += param.OnPushTerm;
        yield break;
    }
}

/// <summary>The background of the registration.</summary>
public class UIRegisterBg : AppStackableUI<UIStacker.DefaultParam>
{
    public const string AssetPath = "UI/UIRegisterBg";

    /// <summary>
    /// Refuses escape as the page above does, so back can't strip the background away.
    /// </summary>
    protected override bool CanEscape() => false;

    protected override void OnBackKey() { }
}

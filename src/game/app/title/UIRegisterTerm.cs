/*
 * Shows the terms and reports agreement or return through the caller's two actions. OnOpen fills
 * in the text with the agree button locked, and OnMoved unlocks it when the scroll area reaches
 * the end. The page doesn't pop itself.
 */
using System.Collections;
using Brevant.Net;
using Quorix.UGUIExtension;

namespace Brevant;

public class UIRegisterTermParam : UIStacker.DefaultParam
{
    public required Terms Terms;
    public required Action OnPushBackButton;
    public required Action OnPushAgreeButton;
}

/// <summary>The terms. Who has read them to the end can agree.</summary>
public class UIRegisterTerm : AppStackableUI<UIRegisterTermParam>
{
    public const string AssetPath = "UI/UIRegisterTerm";

    Text m_Title;
    Text m_Caption;
    Button m_BackButton;
    Button m_AgreeButton;
    SceneObject m_AgreeButtonDisableRoot;
    UINewsContentController m_controller;
    ScrollArea m_contentScrollRect;
    Action m_OnPushBackButton;

    protected override IEnumerator OnOpen(UIRegisterTermParam? param)
    {
        m_Title.Value = MessageDataManager.I.GetMessage(MessageId.CommonData.TermsOfServiceUITitle);
        m_Caption.Value = MessageDataManager.I.GetMessage(MessageId.CommonData.TermsOfServiceUICaption);
        // Kept so that the back key can do the same as the back button.
        m_OnPushBackButton = param!.OnPushBackButton;
        m_BackButton.Clicked += param.OnPushBackButton;
        m_AgreeButton.Clicked += param.OnPushAgreeButton;
        SetAgreeable(false);
        m_controller.Init();
        m_controller.SetContent(param.Terms.Contents, -1);
        m_contentScrollRect.Moved += OnMoved;
        yield break;
    }

    void OnMoved(Vector2 place)
    {
        // Y falls to 0 at the end: at 0.4 the button stays locked, at 0 or below it opens.
        if (place.Y > 0)
            return;
        SetAgreeable(true);
        // Once is enough; scrolling up again doesn't lock the button.
        m_contentScrollRect.Moved -= OnMoved;
    }

    void SetAgreeable(bool agreeable)
    {
        m_AgreeButton.Interactable = agreeable;
        // The cover is the button's opposite, so the two must change together.
        m_AgreeButtonDisableRoot.ActiveSelf = !agreeable;
    }

    protected override void OnBackKey() => m_OnPushBackButton();
}

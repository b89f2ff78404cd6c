/*
 * Lets the player write a short message for a gift and reports the result to the screen that shows
 * it. Setup has to run first, since it stores the handler that the window calls later. Opening the
 * window by its button and closing it both go through OnChangeActive, so the screen can block
 * flicks meanwhile.
 */
namespace Brevant.Live;

/// <summary>Callbacks of the message window, for the screen that shows it.</summary>
public interface IGiftCommentHandler
{
    void OnChangeActive(bool isActive);
    void OnDesideMessage(string message);
    void OnClickBack();
}

/// <summary>A few words that go with a gift.</summary>
public class UIGiftComment : Component
{
    const int OneLineMaxCharCount = 10,
        MaxLineCount = 2;

    SceneObject m_dialogRoot;
    Button m_openButton,
        m_backButton,
        m_sendButton;
    TextInput m_input;
    Text m_Description;
    Text m_countText;
    UIGiftIcon m_GiftIcon;
    IGiftCommentHandler? m_handler;

    public void Setup(IGiftCommentHandler handler)
    {
        m_handler = handler;
        m_openButton.Clicked += () => SetActiveCommentWindow(true);
        m_backButton.Clicked += () =>
        {
            handler.OnClickBack();
            SetActiveCommentWindow(false);
        };
        m_sendButton.Clicked += OnClickSend;
        m_input.Changed += OnUpdateMessage;
        m_Description.Value = MessageDataManager.I.GetMessage(MessageId.LiveData.GiftCommentDescription);
        Activate(false);
    }

    /// <summary>
    /// Switches button and window together without calling OnChangeActive, so the caller has to set
    /// the flick input itself, as UIThrowGiftBase.Open does.
    /// </summary>
    public void Activate(bool isActive) => m_openButton.Object.ActiveSelf = m_dialogRoot.ActiveSelf = isActive;

    public void SetGift(int giftId) => m_GiftIcon.Setup(giftId);

    public void Clear() => m_input.Value = "";

    void SetActiveCommentWindow(bool isActive)
    {
        m_dialogRoot.ActiveSelf = isActive;
        m_handler!.OnChangeActive(isActive);
    }

    void OnUpdateMessage(string message)
    {
        // 10 characters times 2 lines gives a limit of 20. Longer input is replaced by its cut
        // form, and the counter measures that form, not what was typed.
        const int limit = OneLineMaxCharCount * MaxLineCount;
        var cut = ShortMessage.Cut(message, limit);
        if (cut != message)
            m_input.Value = cut;
        m_countText.Value = $"{ShortMessage.Length(cut)}/{limit}";
    }

    /// <summary>The player is asked once more before a gift goes without words.</summary>
    void OnClickSend()
    {
        if (!string.IsNullOrWhiteSpace(m_input.Value))
            Decide();
        else
            UIManager.I.OpenYesNoDialog("", MessageId.LiveData.LiveGiftConfirm_NoComment, () =>
            {
                Clear();
                Decide();
            });
    }

    void Decide()
    {
        // The message is handed over before the window closes, because closing allows the flick
        // and the throw sends whatever message is stored by then.
        m_handler!.OnDesideMessage(m_input.Value.Trim());
        SetActiveCommentWindow(false);
    }
}

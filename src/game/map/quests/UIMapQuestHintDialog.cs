/*
 * Shows a hint as text alone or as text with a picture, depending on whether the parameter carries
 * a Sprite. OnOpen fills the layout and hooks up the close button. The dialog does not remove
 * itself: button and back key both dispatch Event.Close, and whoever listens has to act on it.
 */
using System.Collections;
using Brevant;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

public class UIMapQuestHintDialogParam : UIStacker.DefaultParam
{
    public IDispatcher? Dispatcher;
    public string Text = "";

    /// <summary>The hint's picture; null for a hint that is only a text.</summary>
    public Sprite? Sprite;
}

/// <summary>Shows the text of a signboard.</summary>
public class UIMapQuestHintDialog : AppStackableUI<UIMapQuestHintDialogParam>
{
    public const string AssetPath = "UI/UIMapQuestHintDialog";

    public enum Event
    {
        Close = 0,
    }

    SceneObject m_TextHintRoot;
    SceneObject m_ImageHintRoot;
    Text m_TextHintText;
    Text m_ImageHintText;
    Image m_ImageHintImage;
    Button m_CloseButton;
    IDispatcher? m_Dispatcher;

    protected override IEnumerator OnOpen(UIMapQuestHintDialogParam? param)
    {
        m_Dispatcher = param!.Dispatcher;
        m_TextHintRoot.ActiveSelf = param.Sprite is null;
        m_ImageHintRoot.ActiveSelf = param.Sprite is not null;
        // Only one of the two roots is active, so both texts can be set without a check.
        m_TextHintText.Value = m_ImageHintText.Value = param.Text;
        if (param.Sprite is not null)
            m_ImageHintImage.Sprite = param.Sprite;
        m_CloseButton.Clicked += Close;
        yield break;
    }

    void Close() => m_Dispatcher?.Dispatch(Event.Close);

    protected override void OnBackKey() => Close();
}

/*
 * Turns a `DialogParam` into a visible dialog. On opening, the texts are written first, then
 * `ShowButtons` shows the button group for the dialog type and copies the parameter's callbacks
 * into fields. Clicks and the back key run later and only invoke those fields; closing the dialog
 * is not done here. Subclasses that replace `OnOpen` without calling the base must call
 * `ShowButtons` themselves.
 */
using System.Collections;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>A title, a message with up to three notes, and an OK button, yes and no, or none.</summary>
public class UIDialogBase : AppStackableUI<DialogParam>
{
    SceneObject m_OKRoot;
    SceneObject? m_YesNoRoot;
    Text? m_title;
    Text? m_text;
    Text? m_SubText;
    Text? m_SubText2;
    Text? m_SubText3;
    Button? m_OKButton;
    Button? m_YesButton;
    Button? m_NoButton;
    ButtonSound? m_OkButtonSound;
    ButtonSound? m_YesButtonSound;
    ButtonSound? m_NoButtonSound;

    Action? m_OnOKAction;
    Action? m_OnYesAction;
    Action? m_OnNoAction;
    /// <summary>
    /// What the back key does. It equals No or OK, depending on the type, and stays null in a
    /// dialog without buttons, where the key then does nothing.
    /// </summary>
    Action? m_OnEscapeAction;

    protected SceneObject OKRoot => m_OKRoot;
    protected Button? YesButton => m_YesButton;

    public virtual void OnClickOK() => m_OnOKAction?.Invoke();

    public virtual void OnClickYes() => m_OnYesAction?.Invoke();

    public virtual void OnClickNo() => m_OnNoAction?.Invoke();

    public override UITransitionBase? GetTransition() => Object.Get<UITransitionMoveAlphaFade>();

    protected override void OnBackKey() => m_OnEscapeAction?.Invoke();

    protected override IEnumerator OnOpen(DialogParam? param)
    {
        ShowTexts(param!);
        ShowButtons(param!);
        MultiTouchBlockObject.Observe(Object);
        yield break;
    }

    void ShowTexts(DialogParam param)
    {
        m_title?.Value = param.Title;
        if (m_text is not null)
        {
            m_text.Value = param.Message;
            m_text.FitsSize = param.MessageBestFit;
        }
        ShowNote(m_SubText, param.SubMessage);
        ShowNote(m_SubText2, param.SubMessage2);
        ShowNote(m_SubText3, param.SubMessage3);
    }

    /// <summary>
    /// An empty or null message hides the note's whole object. The text is still set, with null
    /// turned into an empty string.
    /// </summary>
    static void ShowNote(Text? text, string message)
    {
        if (text is null)
            return;
        text.Object.ActiveSelf = !string.IsNullOrEmpty(message);
        text.Value = message ?? "";
    }

    /// <summary>
    /// Call it once per opened dialog: each call adds the click handlers again, and a second one
    /// would make a single press run its action twice. The buttons of the chosen type must exist,
    /// while those of the other type may be missing.
    /// </summary>
    protected void ShowButtons(DialogParam param)
    {
        m_OKRoot.ActiveSelf = param.DialogType == DialogParam.Type.Ok;
        m_YesNoRoot?.ActiveSelf = param.DialogType == DialogParam.Type.YesNo;
        switch (param.DialogType)
        {
            case DialogParam.Type.YesNo:
                m_OnYesAction = param.OnYesAction;
                m_OnNoAction = m_OnEscapeAction = param.OnNoAction;
                m_YesButton!.Clicked += OnClickYes;
                m_NoButton!.Clicked += OnClickNo;
                SetSound(m_YesButtonSound, param.YesButtonSoundType);
                SetSound(m_NoButtonSound, param.NoButtonSoundType);
                break;
            case DialogParam.Type.Ok:
                m_OnOKAction = m_OnEscapeAction = param.OnOKAction;
                m_OKButton!.Clicked += OnClickOK;
                SetSound(m_OkButtonSound, param.OKButtonSoundType);
                break;
        }
    }

    /// <summary>
    /// `None` means no choice was made, so the button keeps the sound it already has.
    /// </summary>
    static void SetSound(ButtonSound? sound, ButtonSound.SoundType type)
    {
        if (sound is not null && type != ButtonSound.SoundType.None)
            sound.SetType(type);
    }
}

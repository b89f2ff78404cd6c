/*
 * Fills a message with the name of the chosen difficulty and shows it. Button and back key both
 * call the opener's OnClickClose, and it is the opener who must take the dialog off the stack.
 */
using System.Collections;
using Brevant.Net;
using Quorix.UGUIExtension;

namespace Brevant;

public class UIDifficultySetDialogParam : UIStacker.DefaultParam
{
    public required DifficultyLevel DifficultyLevel;
    public required Action OnClickClose;
}

/// <summary>Confirms the difficulty that the user has just chosen.</summary>
public class UIDifficultySetDialog : AppStackableUI<UIDifficultySetDialogParam>
{
    public const string AssetPath = "UI/UIDifficultySetDialog";

    Text m_Text;
    Action m_OnClickClose;

    protected override IEnumerator OnOpen(UIDifficultySetDialogParam? param)
    {
        m_OnClickClose = param!.OnClickClose;
        var texts = MessageDataManager.I;
        // The name's key is built from the enum member, so renaming a DifficultyLevel also changes
        // which text is looked up.
        m_Text.Value = texts.GetMessage(
            MessageId.CommonData.DifficultySetDialogMsg,
            texts.GetMessage(MessageId.EnumData.DifficultySetDialog_Difficulty_Name_Color),
            texts.GetMessage($"Difficulty_{param.DifficultyLevel}_Name")
        );
        yield break;
    }

    public void OnClickClose() => m_OnClickClose();

    protected override void OnBackKey() => OnClickClose();
}

/*
 * Shows two fixed messages with a No and a Yes button and passes the choice on to the caller's
 * callbacks. The dialog doesn't close itself or move anything, so both callbacks must be set and
 * must do what follows.
 */
using System.Collections;
using Brevant;
using Quorix.UGUIExtension;

public class WarpEndDialogParam : UIStacker.DefaultParam
{
    public Action OnNoButton,
        OnYesButton;
}

/// <summary>Asks after a jump whether the robot goes back to where it came from.</summary>
public class UIMapWarpEndDialog : AppStackableUI<WarpEndDialogParam>
{
    public const string AssetPath = "UI/UIMapWarpEndDialog";

    Text m_Title;
    Text m_Message;
    Button m_NoButton;
    Button m_YesButton;

    protected override IEnumerator OnOpen(WarpEndDialogParam? param)
    {
        m_Title.Value = MessageDataManager.I.GetMessage(MessageId.MapData.Warp_End_Dialog_Title);
        m_Message.Value = MessageDataManager.I.GetMessage(MessageId.MapData.Warp_End_Dialog_Message);
        m_NoButton.Clicked += () => m_Param.OnNoButton();
        m_YesButton.Clicked += () => m_Param.OnYesButton();
        yield break;
    }

    /// <summary>
    /// Leaving with the back key counts as No.
    /// </summary>
    protected override void OnBackKey() => m_Param.OnNoButton();
}

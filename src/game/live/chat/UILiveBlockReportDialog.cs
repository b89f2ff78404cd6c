/*
 * Shows one comment or gift message with its sender and offers to hide that sender or to report
 * the message. Whoever pushes the dialog passes the data in Param; OnOpen fills the texts and
 * connects the buttons. Blocking goes through a question to Block, which stores the choice and
 * dispatches OnBlockUser, while reporting hands the same data on to UILiveReportDialog.
 */
using System.Collections;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant.Live;

/// <summary>The dialog to block another viewer on this device, or to report his comment.</summary>
public class UILiveBlockReportDialog : AppStackableUI<UILiveBlockReportDialog.Param>
{
    public const string AssetPath = "UI/UILiveBlockReportDialog";

    public enum Event
    {
        OnBlockUser = 0,
    }

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher? Dispatcher;
        public int LiveId;
        public required string UserId;
        public required string UserName;
        public int MessageId;
        public required string Message;
    }

    Text m_NameText;
    Text m_MessageText;
    Button m_BlockButton;
    Button m_ReportButton;
    Button m_CloseButton;

    protected override void OnBackKey() => OnClickClose();

    protected override IEnumerator OnOpen(Param? param)
    {
        m_NameText.Value = m_Param.UserName;
        m_MessageText.Value = m_Param.Message;
        m_BlockButton.Clicked += OnClickBlock;
        m_ReportButton.Clicked += OnClickReport;
        m_CloseButton.Clicked += OnClickClose;
        yield break;
    }

    /// <summary>Asks first: nobody can be shown again without all others who were hidden.</summary>
    void OnClickBlock() =>
        UIManager.I.OpenYesNoDialog("", $"{m_Param.UserName}さんのコメントとギフトを、かくしますか？", Block);

    void Block()
    {
        // The user must be stored before OnBlockUser goes out, since UILiveChat and
        // UILiveGiftCutIn answer it by asking IsUserBlocked.
        SaveData.I.Live.BlockUser(m_Param.UserId);
        SaveData.I.Save();
        m_Param.Dispatcher?.Dispatch(Event.OnBlockUser);
        Stacker.Pop();
        UIManager.I.OpenOkDialog("", MessageId.LiveData.UserBlocked);
    }

    void OnClickReport()
    {
        // This dialog leaves the stack before the report dialog is pushed, so closing that one
        // doesn't lead back here.
        Stacker.Pop();
        UIManager.I.UIGameStacker.Push<UILiveReportDialog>(
            UILiveReportDialog.AssetPath,
            new UILiveReportDialog.Param
            {
                LiveId = m_Param.LiveId,
                UserId = m_Param.UserId,
                MessageId = m_Param.MessageId,
                Message = m_Param.Message,
            }
        );
    }

    void OnClickClose() => Stacker.Pop();
}

/*
 * Reports one comment, described by the `Param` the dialog was opened with, for one chosen reason.
 * `OnOpen` wires the toggles and buttons; each toggle change then shows or hides the block over
 * the report button according to `Chosen`. A tap on report reads `Chosen` again, sends the request
 * and closes the dialog without waiting for the answer.
 */
using System.Collections;
using Brevant.Net;
using Quorix.UGUIExtension;

namespace Brevant.Live;

/// <summary>Tells the server what is wrong with another viewer's comment.</summary>
public class UILiveReportDialog : AppStackableUI<UILiveReportDialog.Param>
{
    public const string AssetPath = "UI/UILiveReportDialog";

    public class Param : UIStacker.DefaultParam
    {
        public int LiveId;
        public required string UserId;
        public int MessageId;
        public required string Message;
    }

    /// <summary>One toggle for each `LiveReportUserType`, in their order.</summary>
    Toggle[] m_UserTypeToggles = [];
    Button m_ReportButton;
    Button m_CloseButton;
    SceneObject m_ReportButtonBlock;

    protected override void OnBackKey() => OnClickClose();

    protected override IEnumerator OnOpen(Param? param)
    {
        foreach (var toggle in m_UserTypeToggles)
            toggle.Changed += OnUserTypeChanged;
        m_ReportButton.Clicked += OnClickReport;
        m_CloseButton.Clicked += OnClickClose;
        m_ReportButtonBlock.ActiveSelf = true;
        yield break;
    }

    /// <summary>
    /// Index of the first toggle that is on, or -1 when none is.
    /// </summary>
    int Chosen => Array.FindIndex(m_UserTypeToggles, toggle => toggle.IsOn);

    void OnUserTypeChanged(bool isOn) => m_ReportButtonBlock.ActiveSelf = Chosen < 0;

    void OnClickReport()
    {
        if (Chosen < 0)
            return;
        // The reason is the toggle's index plus one: the first toggle, index 0, is sent as 1.
        // Reordering the toggles without the enum would report a different reason.
        var api = new LiveReportUserApi
        {
            Param =
            {
                TargetUserId = m_Param.UserId,
                ReportUserType = (LiveReportUserType)(Chosen + 1),
                LiveId = m_Param.LiveId,
                MessageId = m_Param.MessageId,
                Message = m_Param.Message,
            },
        };
        // The player is thanked only when his report has arrived.
        api.OnSuccess += _ => UIManager.I.OpenOkDialog("", MessageId.LiveData.UserReported);
        NetworkManager.I.Request(api);
        Stacker.Pop();
    }

    void OnClickClose() => Stacker.Pop();
}

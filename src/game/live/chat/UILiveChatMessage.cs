/*
 * Fills a pooled line with one comment and lays it out in a row, or with the name above the text
 * if that is too wide. SetMessage writes texts, font sizes and plate before it calls Resize, which
 * measures them. SetupLongPress then ties the press to this comment, and its callbacks reach
 * UILiveChat through the dispatcher from Setup.
 */
using Quorix.Pelloma.Media;

namespace Brevant.Live;

/// <summary>A viewer's comment in the colours of his level. A long press opens the dialog to block or report him.</summary>
public class UILiveChatMessage : UILiveChatContentBase
{
    public const string AssetPath = "UI/UILiveChatMessage";
    const int LineMaxCount = 20,
        MaxLineNum = 2,
        Gap = 14;

    Text m_MessageText;
    Row m_Layout;

    /// <summary>Longer messages have the name above them, since buttons may lie beside the comments.</summary>
    float m_LongestLine = 520;

    public void SetMessage(ChatData chat, ChatFormat format)
    {
        m_BaseImage.Color = format.BaseColor;
        Write(m_NameText, chat.Name, format.NameColor);
        Write(m_MessageText, ShortMessage.BreakLines(chat.Message, LineMaxCount, MaxLineNum), format.MessageColor);
        m_NameText.Size = format.NameFontSize;
        m_MessageText.Size = format.MessageFontSize;
        ShowPlate(chat.GetRankingPlate());
        Resize();
        UserId = chat.UserID;
        if (m_LongPressButton.Exists() && !(SaveData.IsValid() && SaveData.I.Live.IsOpeningLive))
            SetupLongPress(chat);
    }

    public override void Resize()
    {
        // With 520 as the limit, a name of 180 and a message of 300 stay in a row (480), but a
        // plate 60 wide adds 74 and makes 554, so the name goes above.
        var length = m_NameText.SizeOf(m_NameText.Value).X + m_MessageText.SizeOf(m_MessageText.Value).X;
        if (m_UIRankingPlate.Object.ActiveSelf)
            length += ((Box)m_UIRankingPlate.Transform).Size.X + Gap;
        m_Layout.Downwards = length > m_LongestLine;
        m_Layout.Spacing = m_Layout.Downwards ? 0 : Gap;
    }

    void SetupLongPress(ChatData chat)
    {
        var isOther = !string.IsNullOrEmpty(chat.UserID) && chat.UserID != UserManager.I.UserData.Id;
        if (!isOther)
        {
            // A pooled line may have served somebody else's comment, so the button gets null here
            // instead of being left as it was.
            m_LongPressButton!.Setup(null);
            return;
        }
        m_LongPressButton!.Setup(
            () =>
            {
                SoundManager.I.PlaySe(SoundId.SE.ButtonOk);
                UIManager.I.UIGameStacker.Push<UILiveBlockReportDialog>(
                    UILiveBlockReportDialog.AssetPath,
                    new UILiveBlockReportDialog.Param
                    {
                        Dispatcher = m_Dispatcher,
                        LiveId = m_LiveId,
                        UserId = chat.UserID,
                        UserName = chat.Name,
                        MessageId = chat.ID,
                        Message = m_MessageText.Value,
                    }
                );
                // UILiveChat drops the lines that fall due between Pause and Resume, so the pause
                // must end here too.
                m_Dispatcher.Dispatch(Service.UILiveChat.ReceiveEvent.Resume);
            },
            () => m_Dispatcher.Dispatch(Service.UILiveChat.ReceiveEvent.Pause),
            () => m_Dispatcher.Dispatch(Service.UILiveChat.ReceiveEvent.Resume)
        );
    }
}

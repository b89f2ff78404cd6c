using Quorix.Pelloma.Media;

namespace Brevant.Live;

/// <summary>Says among the comments that a viewer has given something.</summary>
public class UILiveChatGiftNotice : UILiveChatContentBase
{
    public const string AssetPath = "UI/UILiveChatGiftNotice";

    Text m_DeedText;

    public void SetGiftNotice(GiftNoticeData notice, ChatFormat format)
    {
        m_BaseImage.Color = format.BaseColor.WithAlpha(1);
        Write(m_NameText, notice.Name, format.NameColor);
        m_DeedText.Color = format.MessageColor;
        ShowPlate(notice.GetRankingPlate());
        UserId = notice.UserID;
    }
}

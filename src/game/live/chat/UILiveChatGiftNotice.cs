using Quorix.Pelloma.Media;

namespace Brevant.Live;

/// <summary>Says among the comments that a viewer has given something.</summary>
public class UILiveChatGiftNotice : UILiveChatContentBase
{
    public const string AssetPath = "UI/UILiveChatGiftNotice";

    /// <summary>The ground of the name has the level's colour, the line that of all others.</summary>
    Image m_NameBase;

    public void SetGiftNotice(GiftNoticeData notice, ChatFormat format)
    {
        m_NameBase.Color = format.BaseColor.WithAlpha(1);
        Write(m_NameText, notice.Name, format.NameColor);
        ShowPlate(notice.GetRankingPlate());
        UserId = notice.UserID;
    }
}

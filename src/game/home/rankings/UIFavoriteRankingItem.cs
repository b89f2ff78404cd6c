using Brevant.Net;

namespace Brevant;

/// <summary>A fan in a ranking.</summary>
public class UIFavoriteRankingItem : Component
{
    const int RankingTop3 = 3;

    Text m_RankText;
    Image m_Medal;
    Text m_NameText;
    Text m_PointText;
    UIWebRequestImage m_UserImage;
    SceneObject m_MyMark;

    /// <summary>Shows in place of the rank.</summary>
    SceneObject m_CalculatingRoot;
    SceneObject m_NotAttendedRoot;
    Color[] m_MedalColors = [];
    string m_UserId = "";
    Action<string> m_OnClick;

    public void Setup(RankingUser user, bool isMe, bool isCalculating, Action<string> onClick)
    {
        m_UserId = user.UserId;
        m_OnClick = onClick;
        var hasRank = !isCalculating && user.IsAttended;
        m_CalculatingRoot.ActiveSelf = isCalculating;
        m_NotAttendedRoot.ActiveSelf = !isCalculating && !user.IsAttended;
        m_RankText.Object.ActiveSelf = hasRank;
        m_Medal.Object.ActiveSelf = hasRank && user.Rank is >= 1 and <= RankingTop3;
        if (m_Medal.Object.ActiveSelf)
            m_Medal.Color = m_MedalColors[user.Rank - 1];
        m_RankText.Value =
            user.Rank < 1
                ? MessageDataManager.I.GetMessage(MessageId.CommonData.FavoriteRankingOutOfRankText)
                : user.Rank.ToString();
        m_NameText.Value = user.Name;
        m_PointText.Value = $"{user.Score:#,0}pt";
        m_MyMark.ActiveSelf = isMe;
        m_UserImage.DownloadAndApplyImage(user.ProfileImageUrl ?? "");
    }

    public void OnClickUser() => m_OnClick(m_UserId);
}

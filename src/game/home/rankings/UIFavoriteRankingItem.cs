/*
 * Fills one row of a fan ranking from a RankingUser and hands a tap on it back to the caller with
 * that user's id. Setup first decides what stands in the rank's place, then writes the texts and
 * leaves the colours to ShowColors. ShowColors reads the medal's active state, so it has to run
 * after Setup has set it.
 */
using Brevant.Net;

namespace Brevant;

/// <summary>A fan in a ranking.</summary>
public class UIFavoriteRankingItem : Component
{
    const int RankingTop3 = 3;
    const string NameColorCode = "#47314d",
        MyNameColorCode = "#e07900",
        RankColorCode = "#47314d",
        LivePointColorCode = "#ff42b8",
        MyLivePointColorCode = "#e07900";

    /// <summary>The ground of a row in the month that is over, on which its words are white.</summary>
    static readonly Color LatestGround = "#2a1c2e".ToColor();

    Image m_Ground;
    Text m_RankText;
    Image m_Medal;
    Text m_NameText;
    Text m_PointText;
    UIWebRequestImage m_UserImage;
    SceneObject m_MyMark;

    /// <summary>Shows in place of the rank.</summary>
    Text m_CalculatingRoot;
    Text m_NotAttendedRoot;
    Color[] m_MedalColors = [];
    string m_UserId = "";
    Action<string> m_OnClick;

    public void Setup(RankingUser user, bool isMe, bool isCalculating, bool isLatest, Action<string> onClick)
    {
        m_UserId = user.UserId;
        m_OnClick = onClick;
        // Just one of three things shows: calculating wins over attendance, so a user who did not
        // attend also shows as calculating while that flag is set.
        var hasRank = !isCalculating && user.IsAttended;
        m_CalculatingRoot.Object.ActiveSelf = isCalculating;
        m_NotAttendedRoot.Object.ActiveSelf = !isCalculating && !user.IsAttended;
        m_RankText.Object.ActiveSelf = hasRank;
        m_Medal.Object.ActiveSelf = hasRank && user.Rank is >= 1 and <= RankingTop3;
        // Rank 1 takes colour 0 and rank 3 takes colour 2, so the array needs RankingTop3 entries.
        if (m_Medal.Object.ActiveSelf)
            m_Medal.Color = m_MedalColors[user.Rank - 1];
        // A rank below 1 stands for a place outside the ranking: 0 gives the message, 12 gives
        // "12".
        m_RankText.Value =
            user.Rank < 1
                ? MessageDataManager.I.GetMessage(MessageId.CommonData.FavoriteRankingOutOfRankText)
                : user.Rank.ToString();
        m_NameText.Value = user.Name;
        // 1234567 becomes "1,234,567pt", and 0 still gives "0pt".
        m_PointText.Value = $"{user.Score:#,0}pt";
        m_MyMark.ActiveSelf = isMe;
        ShowColors(isMe, isLatest);
        m_UserImage.DownloadAndApplyImage(user.ProfileImageUrl ?? "");
    }

    void ShowColors(bool isMe, bool isLatest)
    {
        m_Ground.Color = isLatest ? LatestGround : Color.White;
        var rank = isLatest ? Color.White : RankColorCode.ToColor();
        // A medal is as pale in both months.
        m_RankText.Color = m_Medal.Object.ActiveSelf ? RankColorCode.ToColor() : rank;
        m_CalculatingRoot.Color = m_NotAttendedRoot.Color = rank;
        // On the dark ground the user's own name is white too; the colour of the points and the
        // mark still tell the row apart.
        m_NameText.Color = isLatest ? Color.White : (isMe ? MyNameColorCode : NameColorCode).ToColor();
        m_PointText.Color = (isMe ? MyLivePointColorCode : LivePointColorCode).ToColor();
    }

    public void OnClickUser() => m_OnClick(m_UserId);
}

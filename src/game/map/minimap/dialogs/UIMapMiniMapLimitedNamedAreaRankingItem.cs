/*
 * Fills one row of the ranking with a player's picture, name, rank and clear time. UpdateData sets
 * the state of each part again on every call, so a row given another user keeps no medal or
 * highlight of the one before.
 */
using Brevant.Net;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>A player who has beaten the BOSS, with his time.</summary>
public class UIMapMiniMapLimitedNamedAreaRankingItem : ScrollViewItemBase<RankingUser>
{
    const int RankUpperThreshold = 3,
        RankLowerThreshold = 10,
        SecondsForMinutes = 60;

    Text m_RankText;
    Text m_NameText;
    Text m_ClearTime;
    Image m_RankFrameImage;

    /// <summary>The medal for the first places, each in its colour.</summary>
    Image m_RankingTopRoot;
    SceneObject m_HighLightRoot;
    UIWebRequestImage m_UserImage;
    Color[] m_MedalColors = [];
    Color m_Top3Color,
        m_Top10Color,
        m_OtherColor;

    public override bool UpdateData(RankingUser user)
    {
        m_UserImage.DownloadAndApplyImage(user.ProfileImageUrl ?? "");
        m_NameText.Value = user.Name;
        m_RankText.Value = user.Rank.ToString();
        // Ranks 1 to 3 take the first colour, 4 to 10 the second, and 11 onwards the last.
        m_RankFrameImage.Color =
            user.Rank <= RankUpperThreshold ? m_Top3Color
            : user.Rank <= RankLowerThreshold ? m_Top10Color
            : m_OtherColor;
        m_RankingTopRoot.Object.ActiveSelf = user.Rank <= RankUpperThreshold;
        // Ranks count from 1, so rank 1 takes colour 0 and rank 3 colour 2; `m_MedalColors` needs
        // at least three entries.
        if (m_RankingTopRoot.Object.ActiveSelf)
            m_RankingTopRoot.Color = m_MedalColors[user.Rank - 1];
        // Highlights the player's own row.
        m_HighLightRoot.ActiveSelf = user.UserId == UserManager.I.UserData.Id;
        // The score is in seconds: 75 gives 1 and 15 for the minute format, while 42 goes whole
        // into the other one.
        m_ClearTime.Value =
            user.Score > SecondsForMinutes
                ? Message(
                    MessageId.MapData.LimitedNamedAreaRankingTimeMinuteFormat,
                    user.Score / SecondsForMinutes,
                    user.Score % SecondsForMinutes
                )
                : Message(MessageId.MapData.LimitedNamedAreaRankingTimeFormat, user.Score);
        return false;
    }

    static string Message(MessageId.MapData id, params object[] values) => MessageDataManager.I.GetMessage(id, values);
}

using System.Text.RegularExpressions;
using Brevant.Net;

namespace Brevant;

/// <summary>The rewards for some ranks at the end of the month. A tap opens their details, a long press on one of them explains it.</summary>
public class UIFavoriteRankingRewardItem : Component
{
    /// <summary>By the row's place in the list; the last ones serve all later rows.</summary>
    static readonly string[] RankBackGroundColors = ["#ff1cbc", "#f118ff", "#ce22ff", "#8c37ff", "#7c2dff", "#662aff"];
    static readonly int[] RankNumFromToTextSize = [32, 32, 32, 30, 26, 20];
    static readonly int[] RankFromToTextSize = [20, 20, 20, 20, 18, 16];

    Image m_RankBackGround;
    Text m_RankText;

    /// <summary>The user's own place is among them now.</summary>
    SceneObject m_MyMark;
    UILiveRankingRewardListItem[] m_RewardParts = [];
    LongPressButton[] m_PartPresses = [];

    [NonSerialized]
    RankingRewardInfo m_Reward;
    Action<RankingRewardInfo>? m_OnClick;

    public void Setup(
        RankingRewardInfo reward,
        int index,
        int myRank,
        Action<RankingRewardInfo> onClick,
        UIFavoriteRankingRewardPartDetail detail
    )
    {
        m_Reward = reward;
        m_OnClick = onClick;
        var row = Math.Min(index, RankBackGroundColors.Length - 1);
        m_RankBackGround.Color = RankBackGroundColors[row].ToColor();
        var (number, word) = (RankNumFromToTextSize[row], RankFromToTextSize[row]);
        m_RankText.Value =
            $"<size={number}>" + Regex.Replace(TextOf(reward), "[〜位]", $"<size={word}>$0</size>") + "</size>";
        m_MyMark.ActiveSelf = myRank >= reward.From && myRank <= reward.To;
        for (var i = 0; i < m_RewardParts.Length; i++)
        {
            var (part, shown) = (reward.RankingReward.ElementAtOrDefault(i), m_RewardParts[i]);
            shown.Setup(part);
            m_PartPresses[i].Setup(() => detail.Show(part!, shown.Transform.Position), onPressUp: detail.Hide);
        }
    }

    public static string TextOf(RankingRewardInfo reward) =>
        reward.From == reward.To ? $"{reward.From:#,0}位" : $"{reward.From:#,0}〜{reward.To:#,0}位";

    public void OnClickItem() => m_OnClick?.Invoke(m_Reward);
}

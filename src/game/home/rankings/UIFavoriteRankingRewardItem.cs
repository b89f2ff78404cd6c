using Brevant.Net;

namespace Brevant;

/// <summary>The rewards for some ranks at the end of the month. A tap opens their details, a long press on one of them explains it.</summary>
public class UIFavoriteRankingRewardItem : Component
{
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
        int myRank,
        Action<RankingRewardInfo> onClick,
        UIFavoriteRankingRewardPartDetail detail
    )
    {
        m_Reward = reward;
        m_OnClick = onClick;
        m_RankText.Value = TextOf(reward);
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

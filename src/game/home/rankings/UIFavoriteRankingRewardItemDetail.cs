/*
 * Shows the places and rewards of the one RankingRewardInfo in Param, and closes the same way by
 * button and by back key. The heading comes from the same TextOf as in the list, so both name the
 * places alike.
 */
using System.Collections;
using Brevant.Net;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>The rewards of some places, one below another, with their names.</summary>
public class UIFavoriteRankingRewardItemDetail : AppStackableUI<UIFavoriteRankingRewardItemDetail.Param>
{
    public const string AssetPath = "UI/UIFavoriteRankingRewardItemDetail";

    public class Param : UIStacker.DefaultParam
    {
        public RankingRewardInfo RewardInfo;

        /// <summary>The ranking stays in sight.</summary>
        public Param() => canHideAnimation = canHideCallback = false;
    }

    Text m_RankText;
    UILiveRankingRewardListItem[] m_ListItems = [];

    protected override IEnumerator OnOpen(Param? param)
    {
        m_RankText.Value = UIFavoriteRankingRewardItem.TextOf(param!.RewardInfo);
        // The rows are fixed in number: with three rewards and five rows the last two get null and
        // hide, while rewards past the last row don't show.
        for (var i = 0; i < m_ListItems.Length; i++)
            m_ListItems[i].Setup(param.RewardInfo.RankingReward.ElementAtOrDefault(i));
        yield break;
    }

    public void OnClickBack() => UIManager.I.PopWithBlur(Stacker);

    protected override void OnBackKey() => OnClickBack();
}

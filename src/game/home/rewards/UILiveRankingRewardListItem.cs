/*
 * Fills one reward row, or hides it on null, so lists with a fixed number of rows can pass the
 * result of ElementAtOrDefault straight in. The reward's type picks one of two sources,
 * RankingPlate or CommonItem, for the name, the description, the amount and the picture.
 */
using Brevant.Net;

namespace Brevant;

/// <summary>A reward of a ranking: a thing, or a plate for the player's profile.</summary>
public class UILiveRankingRewardListItem : Component
{
    Text m_NameText;
    Text m_DescriptionText;
    Text m_AmountText;
    SceneObject m_IconBaseSpecial;
    ImageBundleHelper m_IconImage;
    UIRankingPlate m_UIRankingPlate;

    /// <summary>Null leaves the row empty.</summary>
    public void Setup(RankingRewardItem? reward)
    {
        Object.ActiveSelf = reward is not null;
        if (reward is null)
            return;
        // RankingPlate is read for plates and CommonItem for the rest; new code here has to keep
        // to that split.
        var isPlate = reward.Type == RankingRewardItemType.RankingPlate;
        m_IconBaseSpecial.ActiveSelf = reward.IsSpecialReward;
        m_UIRankingPlate.Object.ActiveSelf = isPlate;
        m_IconImage.Object.ActiveSelf = !isPlate;
        m_NameText.Value = isPlate ? reward.RankingPlate.Name : reward.CommonItem.Name;
        m_DescriptionText.Value = isPlate ? reward.RankingPlate.Description : reward.CommonItem.Description;
        // A plate counts as one. A hidden amount is written as empty text, so none stays from an
        // earlier filling.
        m_AmountText.Value = reward.IsVisibleAmount
            ? MessageDataManager.I.GetMessage(
                MessageId.CommonData.AmountCrossFormat,
                isPlate ? 1 : reward.CommonItem.Amount
            )
            : "";
        if (isPlate)
            m_UIRankingPlate.Setup(reward.RankingPlate, true);
        else
            m_IconImage.LoadItem(reward.CommonItem);
    }
}

using Brevant;
using Brevant.Net;

/// <summary>The icon of a quest's reward. Parts of the robot are shown as silhouettes until the quest is cleared.</summary>
public class UIMapQuestDetailRewardIcon : Component
{
    ImageBundleHelper m_RewardIconHelper;
    Color m_SilhouetteColor;
    Button m_RewardDetailButton;
    SceneObject m_RewardDetailIcon;
    Text m_RewardAmount;

    public void Setup(CommonItem reward, bool isSecret, Action onClickDetail)
    {
        m_RewardIconHelper.LoadItem(reward, CommonItem.IconSizeType.Small);
        var isShadow = isSecret && reward.Type is >= CommonItemType.Leg and <= CommonItemType.Backpack;
        m_RewardIconHelper.Image.Color = isShadow ? m_SilhouetteColor : Color.White;
        m_RewardDetailButton.Interactable = m_RewardDetailIcon.ActiveSelf = isSecret && ScreenOf(reward) is not null;
        m_RewardDetailButton.Clicked += onClickDetail;
        m_RewardAmount.Value = reward.IsCountable() ? $"x{reward.Amount}" : "";
    }

    /// <summary>The event that opens the reward's own screen; null for a reward without one.</summary>
    public static UIMapQuestDetail.Event? ScreenOf(CommonItem reward) =>
        reward.Type switch
        {
            >= CommonItemType.Leg and <= CommonItemType.Pattern => UIMapQuestDetail.Event.ShowRewardPartsConfirm,
            CommonItemType.MyRoomCatalog => UIMapQuestDetail.Event.GetMyRoomCatalog,
            _ => null,
        };
}

using Brevant.Net;

namespace Brevant;

/// A medal: how far the user has come, and what he gets for it.
public class UIMemberAchieveItem : Component
{
    Image m_MedalImage;
    Text m_Title;
    Text m_MissionText;
    Text m_AmountText;
    Image m_GaugeFill;
    Text m_RewardAmountText;
    SceneObject m_ReceiveButton;
    SceneObject m_ReceivedRoot;
    SceneObject m_GaugeRoot;

    /// Bronze, silver, gold; and what isn't won.
    Color[] m_RarityColors = [];
    Color m_MedalSilhouetteColor;

    [NonSerialized]
    AchievementDetail m_AchievementDetail;

    public void Setup(AchievementData medal)
    {
        m_Title.Value = medal.Title;
        // The next one to win; behind the last, the last.
        Show(
            medal.AchievementDetails.FirstOrDefault(mission => mission.Status != CommonMissionStatus.Received)
                ?? medal.AchievementDetails[^1]
        );
    }

    public void OnClickReceive()
    {
        var api = new AchievementReceiveApi { Param = { Id = m_AchievementDetail.Id } };
        api.OnSuccess += response =>
        {
            SoundManager.I.PlaySe(SoundId.SE.ButtonBigOk);
            Show(response.AchievementDetail);
        };
        NetworkManager.I.Request(api);
    }

    void Show(AchievementDetail mission)
    {
        m_AchievementDetail = mission;
        m_MissionText.Value = mission.Title;
        m_AmountText.Value = $"{mission.DisplayProgressAmount:#,0} / {mission.DisplayRequiredAmount:#,0}";
        m_GaugeFill.FillAmount =
            mission.RequiredAmount < 1 ? 0 : (float)mission.ProgressAmount / mission.RequiredAmount;
        m_MedalImage.Color =
            mission.Status == CommonMissionStatus.NotClear
                ? m_MedalSilhouetteColor
                : m_RarityColors[Math.Clamp(mission.Rarity, 1, m_RarityColors.Length) - 1];
        m_RewardAmountText.Value = mission.Reward.Amount.ToString("#,0");
        m_GaugeRoot.ActiveSelf = mission.Status == CommonMissionStatus.NotClear;
        m_ReceiveButton.ActiveSelf = mission.Status == CommonMissionStatus.NotReceive;
        m_ReceivedRoot.ActiveSelf = mission.Status == CommonMissionStatus.Received;
    }
}

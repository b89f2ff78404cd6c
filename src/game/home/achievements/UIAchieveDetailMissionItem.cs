/*
 * Shows a step's text, progress and reward, and lets the player receive that reward. `Setup` must
 * run first, as it stores the step and the callback that `OnClickReceive` needs. After a
 * successful request the callback starts the effect, and `ShowReceiveButton` draws the button
 * again from the step in the answer.
 */
using Brevant.Net;

namespace Brevant;

/// <summary>A step of a medal.</summary>
public class UIAchieveDetailMissionItem : Component
{
    const float ReceiveButtonBackGroundAlpha = 0.3f;

    /// <summary>Bronze, silver, gold: round the button, and of what it leaves behind.</summary>
    static readonly (string Button, string Received)[] RarityColors =
    [
        ("#9c743b", "#af8876"),
        ("#3882cd", "#8196a4"),
        ("#ffbb02", "#b57038"),
    ];

    Text m_MissionText;
    Text m_AmountText;
    SceneObject m_ProgressBarRoot;
    Image m_ProgressBarFill;
    ImageBundleHelper m_RewardIcon;
    Text m_RewardAmountText;
    Button m_ReceiveButton;
    Image m_ReceiveButtonBackGround;
    SceneObject m_ReceivedRoot;
    Image m_ReceivedCheckIcon;
    Text m_ReceivedText;

    [NonSerialized]
    AchievementDetail m_AchievementDetail;
    Action<Vector3, int>? m_OnReceived;

    /// <summary>`onReceived` gets the place from which the gold flies, and how much there was before.</summary>
    public void Setup(AchievementDetail mission, Action<Vector3, int> onReceived)
    {
        m_OnReceived = onReceived;
        m_MissionText.Value = mission.Title;
        // A step that is about a place in a ranking has no bar, and its text takes one number
        // instead of two.
        m_ProgressBarRoot.ActiveSelf = !mission.IsPlace;
        m_AmountText.Value = !mission.IsPlace
            ? MessageDataManager.I.GetMessage(
                MessageId.CommonData.AchieveMission_AmountTextFormat_Default,
                mission.DisplayProgressAmount,
                mission.DisplayRequiredAmount
            )
            : MessageDataManager.I.GetMessage(PlaceText(mission), mission.DisplayProgressAmount);
        m_ProgressBarFill.FillAmount = UIAchieveMedal.ProgressOf(mission);
        m_RewardIcon.LoadItem(mission.Reward);
        m_RewardAmountText.Value = mission.Reward.Amount.ToString();
        ShowReceiveButton(mission);
    }

    /// <summary>
    /// A negative place is tested first and means out of rank whatever the status. Place 5 gives
    /// the plain ranking text while the status is `NotClear`, and the cleared text after that.
    /// </summary>
    static MessageId.CommonData PlaceText(AchievementDetail mission) =>
        mission.DisplayProgressAmount < 0 ? MessageId.CommonData.AchieveMission_AmountTextFormat_OutOfRank_Simple
        : mission.Status == CommonMissionStatus.NotClear
            ? MessageId.CommonData.AchieveMission_AmountTextFormat_Ranking_Simple
        : MessageId.CommonData.AchieveMission_AmountTextFormat_Ranking_Clear_Simple;

    void ShowReceiveButton(AchievementDetail mission)
    {
        m_AchievementDetail = mission;
        // Rarity counts from 1, the table from 0: rarity 1 gives index 0 and 3 gives 2. Values
        // outside are clamped, so 0 gives index 0 and 7 gives 2.
        var (button, received) = RarityColors[Math.Clamp(mission.Rarity, 1, RarityColors.Length) - 1];
        m_ReceiveButtonBackGround.Color = button.ToColor().WithAlpha(ReceiveButtonBackGroundAlpha);
        m_ReceivedCheckIcon.Color = m_ReceivedText.Color = received.ToColor();
        m_ReceivedRoot.ActiveSelf = mission.Status == CommonMissionStatus.Received;
        m_ReceiveButton.Object.ActiveSelf = m_ReceiveButtonBackGround.Object.ActiveSelf =
            mission.Status != CommonMissionStatus.Received;
        // A step that isn't cleared shows its button too, but it can't be pressed.
        m_ReceiveButton.Interactable = mission.Status == CommonMissionStatus.NotReceive;
    }

    public void OnClickReceive()
    {
        // Read before the request, so that the effect gets the amount from before the reward.
        var gold = UserManager.I.GetCurrentTotalGoldCount();
        var api = new AchievementReceiveApi { Param = { Id = m_AchievementDetail.Id } };
        api.OnSuccess += response =>
        {
            // Comes before the redraw, which hides the button once the status is `Received`.
            m_OnReceived?.Invoke(m_ReceiveButton.Transform.Position, gold);
            ShowReceiveButton(response.AchievementDetail);
        };
        NetworkManager.I.Request(api);
    }
}

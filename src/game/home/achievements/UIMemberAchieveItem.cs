using Brevant.Net;

namespace Brevant;

/// <summary>A medal in the list, in a ring that fills up to its next step.</summary>
public class UIMemberAchieveItem : Component
{
    UIAchieveMedal m_Medal;
    Image m_GaugeFill;

    /// <summary>Turns a dot to the end of what is filled.</summary>
    Box m_GaugeDotAxis;
    Text m_Title;

    /// <summary>Shows that a reward waits.</summary>
    SceneObject m_Badge;

    [NonSerialized]
    AchievementData m_Achievement;
    Action<AchievementData>? m_OnClickItem;

    public void Setup(AchievementData medal, Action<AchievementData> onClick)
    {
        m_Achievement = medal;
        m_OnClickItem = onClick;
        m_Medal.Setup(medal);
        m_Title.Value = medal.Title;
        var next = Array.Find(medal.AchievementDetails, mission => mission.Status == CommonMissionStatus.NotClear);
        m_GaugeFill.FillAmount = next is null ? 1 : UIAchieveMedal.ProgressOf(next);
        m_GaugeDotAxis.Object.ActiveSelf = next is { ProgressAmount: > 0 };
        m_GaugeDotAxis.LocalAngles = new Vector3(0, 0, -360 * m_GaugeFill.FillAmount);
        m_Badge.ActiveSelf = medal.AchievementDetails.Any(mission => mission.Status == CommonMissionStatus.NotReceive);
    }

    public void OnClickItem() => m_OnClickItem?.Invoke(m_Achievement);
}

using Brevant.Net;

namespace Brevant;

/// <summary>A medal: grey until its first step is done, with a star for each.</summary>
public class UIAchieveMedal : Component
{
    const string ACHIEVE_PATH = "Textures/Pelloma/Achieve";

    ImageBundleHelper m_MedalImageHelper;
    Image m_Ground;
    SceneObject[] m_RarityBadges = [];

    /// <summary>Colours by the number of steps that are done.</summary>
    Color[] m_Colors = [];

    public void Setup(AchievementData medal)
    {
        var cleared = medal.ClearedCount;
        m_MedalImageHelper.Load($"{ACHIEVE_PATH}/{medal.ThumbnailId}");
        m_Ground.Color = m_Colors[Math.Min(cleared, m_Colors.Length - 1)];
        for (var i = 0; i < m_RarityBadges.Length; i++)
            m_RarityBadges[i].ActiveSelf = i < cleared;
    }

    /// <summary>How much of the way from one step to the next is done, 0 to 1.</summary>
    public static float ProgressOf(AchievementDetail mission)
    {
        var way = mission.RequiredAmount - mission.BaseGaugeAmount;
        return way < 1 ? 0 : (float)Math.Max(mission.ProgressAmount - mission.BaseGaugeAmount, 0) / way;
    }
}

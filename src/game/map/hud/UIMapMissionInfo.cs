using Brevant;
using Brevant.Net;

/// What the story asks of the player just now.
public class UIMapMissionInfo : Component
{
    SceneObject m_MissionRoot;
    Text m_Title;
    Text m_Description;
    Text m_Progress;
    Button m_Button;
    bool m_IsNotEpisode,
        m_IsFacility;

    public Button Button => m_Button;

    public void SetMission(MainEpisode? episode, UserMainEpisode? user)
    {
        m_IsNotEpisode = string.IsNullOrEmpty(episode?.ClearConditionText);
        ShowIfWanted();
        if (m_IsNotEpisode)
            return;
        var isCleared = user?.Cleared == true;
        m_Title.Value = episode!.Name;
        // a part that is over may still have something to do before the next one begins
        m_Description.Value =
            isCleared && !episode.IsPlayingStatus
                ? MessageDataManager.I.GetMessage(MessageId.MapData.ClearedEpisodeDescription)
                : episode.ClearConditionText;
        m_Progress.Object.ActiveSelf =
            !isCleared && episode.ClearConditionType == ClearConditionType.BattleSpecifiedTimes;
        m_Progress.Value = $"{user?.BattleNum ?? 0}/{episode.BattleNum}";
    }

    public void SetIsFacility(bool isFacility)
    {
        m_IsFacility = isFacility;
        ShowIfWanted();
    }

    void ShowIfWanted() => m_MissionRoot.ActiveSelf = !m_IsNotEpisode && !m_IsFacility;
}

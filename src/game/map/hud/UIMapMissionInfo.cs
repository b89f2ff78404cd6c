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
        m_Progress.Object.ActiveSelf = !isCleared && (episode.IsClearBattleCount || episode.IsClearCompleteGiftItem);
        m_Progress.Value = episode.IsClearBattleCount
            ? $"{user?.BattleNum ?? 0}/{episode.BattleNum}"
            : $"{WholeShare(episode):0}%";
    }

    /// Of those who shall all be met.
    public void ShowProgress(int done, int all) =>
        (m_Progress.Object.ActiveSelf, m_Progress.Value) = (true, $"{done}/{all}");

    /// How much of the gift the player has put together.
    static float WholeShare(MainEpisode episode) =>
        UserManager.I.UserBookList?.Find(page => page.GiftItemBookId == episode.TargetId)?.ProgressRate ?? 0;

    public void SetIsFacility(bool isFacility)
    {
        m_IsFacility = isFacility;
        ShowIfWanted();
    }

    void ShowIfWanted() => m_MissionRoot.ActiveSelf = !m_IsNotEpisode && !m_IsFacility;
}

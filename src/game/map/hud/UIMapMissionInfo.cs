using Brevant;
using Brevant.Net;

/// <summary>The story's current task. While there is none, the quest that is the player's destination.</summary>
public class UIMapMissionInfo : Component
{
    const string ByTrain = "駅から電車で、つづきの町へ",
        ByTicket = "急行のきっぷで、つづきの町へ",
        OwnGoal = "いまの目的地は「{0}」",
        Detour = "ここは、寄り道のダンジョン";

    SceneObject m_MissionRoot;
    Text m_Title;
    Text m_Description;
    Text m_Progress;
    Button m_Button;
    string? m_Met;
    bool m_IsEmpty,
        m_IsFacility;

    public Button Button => m_Button;

    /// <summary>`goal` is the player's destination, `way` leads to where the story goes on if the robot can't walk there, and the robot is in `dungeon`.</summary>
    public void SetMission(
        MainEpisode? episode,
        UserMainEpisode? user,
        MapDestination? goal,
        FarWay? way,
        MapDungeonInside? dungeon
    )
    {
        var quest = goal?.Quest;
        var hasEpisode = !string.IsNullOrEmpty(episode?.ClearConditionText);
        m_IsEmpty = !hasEpisode && quest is null;
        m_Button.Interactable = hasEpisode;
        ShowIfWanted();
        if (!hasEpisode)
        {
            m_Title.Value = quest?.Title ?? "";
            m_Description.Value = quest?.ClearConditionDescription ?? "";
            m_Progress.Object.ActiveSelf = false;
            return;
        }
        var isCleared = user?.Cleared == true;
        m_Title.Value = episode!.Name;
        // a cleared episode may still have a task before the next one begins
        var isMeeting = episode.EpisodeNum == MainEpisode.NoDestinationEpisodeNum;
        // Enemies that the story asks for are met in any dungeon.
        var isDetour =
            dungeon is not null
            && goal is { IsEpisode: true, IsEnemyTarget: false }
            && dungeon.GetLookAtPosition(goal) is null;
        m_Description.Value =
            isCleared && !episode.IsPlayingStatus
                ? MessageDataManager.I.GetMessage(MessageId.MapData.ClearedEpisodeDescription)
            : isDetour ? Detour
            : goal is { IsEpisode: false, Title: { Length: > 0 } own } ? string.Format(OwnGoal, own)
            : way is null ? episode.ClearConditionText
            : way.TakesTicket ? ByTicket
            : ByTrain;
        m_Progress.Value =
            isCleared ? ""
            : isMeeting ? m_Met ?? $"{SaveData.I.Map.MetPellomaIds.Count}/{episode.PellomaIds.Length}"
            : ProgressOf(episode, user);
        m_Progress.Object.ActiveSelf = m_Progress.Value != "";
    }

    /// <summary>How much of the episode's task is done; empty where the player only has to arrive. Of a run of enemies all count at once, also more than the task needs.</summary>
    public static string ProgressOf(MainEpisode episode, UserMainEpisode? user) =>
        episode.IsClearBattleCount ? $"{Math.Min(user?.BattleNum ?? 0, episode.BattleNum)}/{episode.BattleNum}"
        : episode.IsClearCompleteGiftItem ? $"{WholeShare(episode.TargetId):0}%"
        : "";

    /// <summary>Shows how many of the people to meet have been met.</summary>
    public void ShowMet(int done, int all)
    {
        m_Progress.Object.ActiveSelf = true;
        m_Progress.Value = $"{done}/{all}";
        m_Met = m_Progress.Value;
    }

    /// <summary>How much of the gift the player has put together, 0 to 100.</summary>
    internal static float WholeShare(int giftId) =>
        UserManager.I.UserBookList?.Find(page => page.GiftItemBookId == giftId)?.ProgressRate ?? 0;

    public void SetIsFacility(bool isFacility)
    {
        m_IsFacility = isFacility;
        ShowIfWanted();
    }

    void ShowIfWanted() => m_MissionRoot.ActiveSelf = !m_IsEmpty && !m_IsFacility;
}

/*
 * Turns the end of a battle into the next transition and, where it applies, into progress of the
 * story. End sends a victory over an ordinary enemy to CheckEpisode if the current episode is
 * neither new nor cleared and has an enemy target; other cases go to GoToMap. CheckEpisode also
 * ends in GoToMap while the goal isn't reached; otherwise it asks the server to end the episode
 * and continues from the answer.
 */
using Brevant;
using Brevant.Net;

/// <summary>What a battle brought.</summary>
public class MapStateShootingResultGyro : MapStateShootingResultBase
{
    protected override void End()
    {
        if (
            !Enemy.IsBoss
            && IsClear
            && Parameter.Episode is { IsClearedStatus: false, IsNewStatus: false } episode
            && episode.IsEnemyTarget()
        )
            CheckEpisode(episode);
        else
            GoToMap(isStoryResult: false);
    }

    /// <summary>Tells the story how far the battle has brought what the current part waits for.</summary>
    void CheckEpisode(MainEpisode episode)
    {
        // The goal is either a number of battles or completed gifts. Without a reward the battle
        // count is taken as 0.
        var result = episode.IsClearBattleCount
            ? MapEpisodeEnemyResult.GetClearBattleCount(episode.BattleNum, Reward?.BattleNum ?? 0)
            : MapEpisodeEnemyResult.GetClearCompleteGiftItemResult(
                episode,
                Enemy.Enemies,
                Reward?.Result.ProgressRateInfoList
            );
        m_Dispatcher.Dispatch(ResultEvent.SetFinishResult, result);
        if (!result.IsRestore)
        {
            GoToMap(isStoryResult: true);
            return;
        }
        // Held in a local because both callbacks must share one object: OnSuccess writes into it
        // and OnComplete passes it on.
        var main = MainParam;
        var param = new MapNetworkEpisodeEndParam { EpisodeId = episode.MainEpisodeId };
        param.OnSuccess += response =>
        {
            main.MainEpisode = response.NextEpisode;
            // Appends the episode's drops to the battle's: two and then three make five. A null
            // list counts as empty.
            if (main.Drop is not null)
                main.Drop.DropItem = [.. main.Drop.DropItem ?? [], .. response.TotalDropItems];
        };
        param.OnComplete += isAccepted =>
        {
            if (isAccepted)
                m_Dispatcher.Dispatch(StoryEvent.StoryEnemyEnd);
            // Also runs when the server declines, but then without the story flag, so the reward
            // is still shown.
            GoToRestore(main, isStoryClear: isAccepted);
        };
        MapNetworkEpisodeEnd.Request(param);
    }

    void GoToMap(bool isStoryResult)
    {
        if (Reward?.LimitedBoss is not null)
            m_Dispatcher.Dispatch(ResultEvent.DefeatedLimitedBoss);
        var main = MainParam;
        main.NamedAreaTreasures = Reward?.Treasures;
        main.IsEscapeNamedArea = Enemy is { IsNamedAreaBoss: true, IsQuestTutorialBoss: false };
        GoToRestore(main, isStoryResult: isStoryResult);
        // Null and 0 both mean that there is no quest destination to reset.
        if (Enemy.SpawnLocation.QuestId is { } quest and > 0)
            m_Dispatcher.Dispatch(ResultEvent.ResetQuestDestination, quest);
        if (Reward?.Result.ClearedQuests is not { Length: > 0 })
            return;
        if (!Enemy.IsNamedAreaBoss)
            m_Dispatcher.Dispatch(MapPlayerManager.ReceiveEvent.OnDefeatFieldQuestEnemy);
        else if (!UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.IsClearedQuest))
            TutorialDividedFlagUp.Request(new TutorialDividedFlagUpParam { Flag = DividedTutorialFlag.IsClearedQuest });
    }
}

using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

// For parts that wait for a number of victories, or for a whole gift. The script hears of them here, since a victory over a BOSS has results of its own.
public partial class MapEpisodeManager
{
    bool m_HearsOfVictories;

    [EventHandler(MapStateMainDefault.Event.Start)]
    void OnWalkAgain()
    {
        GoOn();
        if (!m_HearsOfVictories && (VictoriesUnheard > 0 || IsGiftUnheard))
            Run(HearOfVictories(CalmBeforeStory));
    }

    /// <summary>Clears the goal and its text once the enemy that waited for the player today is freed. After midnight it may have been yesterday's, and another one waits.</summary>
    [EventHandler(MapStateShootingResultBase.ResultEvent.Counted)]
    void OnVictory(MapEnemy enemy)
    {
        if (
            enemy.SpawnLocation is not { IsAwaited: true } today
            || today.ExpireAt <= TimeManager.I.CurrentTime
            || MainEpisode is not { IsAfterStory: true } episode
        )
            return;
        episode.ClearConditionText = "";
        SetMainEpisode(episode, UserMainEpisode);
        ResetDestination();
    }

    /// <summary>After midnight somebody else waits, so there is a task again.</summary>
    [EventHandler(MapManager.Event.UpdateMapDataSet)]
    void OnNextDay()
    {
        if (MainEpisode is not { IsAfterStory: true, ClearConditionText: "" })
            return;
        var param = new MapNetworkEpisodeListParam();
        param.OnSuccess += response =>
        {
            SetMainEpisode(
                response.MainEpisodeSetList.SelectMany(book => book.Episodes).First(episode => episode.IsAfterStory),
                UserMainEpisode
            );
            OnGoalOver();
        };
        MapNetworkEpisodeList.Request(param);
    }

    /// <summary>The number of victories, when the script knows of fewer or should have ended with them; else 0.</summary>
    int VictoriesUnheard =>
        m_EventManager.Exists()
        && MainEpisode is { IsClearBattleCount: true } episode
        && UserMainEpisode is { Cleared: false, BattleNum: var victories }
        && (victories > m_EventManager.FinishResultKillCount || victories >= episode.BattleNum)
            ? victories
            : 0;

    /// <summary>The gift that the part waits for is whole, and the part hasn't ended with it.</summary>
    bool IsGiftUnheard =>
        m_EventManager.Exists()
        && MainEpisode is { IsClearCompleteGiftItem: true, TargetId: var gift }
        && UserMainEpisode is { Cleared: false }
        && UserManager.I.GetBookByGiftId(gift) is { IsRegistered: true };

    /// <summary>Waits until nothing else goes on, such as the way out of a dungeon, then tells the script of the victories.</summary>
    IEnumerator HearOfVictories(float calm)
    {
        m_HearsOfVictories = true;
        yield return WaitForCalm(calm);
        m_HearsOfVictories = false;
        var victories = VictoriesUnheard;
        if (IsGiftUnheard || victories > 0 && victories >= MainEpisode!.BattleNum)
            EndOnWalk(MainEpisode!);
        else if (victories > 0)
            EventReload();
    }

    /// <summary>Ends the part on the walk. Nothing else begins meanwhile, neither a battle nor the folding map with what the end opens.</summary>
    void EndOnWalk(MainEpisode episode)
    {
        m_Dispatcher!.Dispatch(MapStateMain.ReceiveEvent.OpenPopUpUI);
        var param = new MapNetworkEpisodeEndParam { EpisodeId = episode.MainEpisodeId };
        param.OnSuccess += response =>
        {
            SetFinishResult(MapEpisodeEnemyResult.GetClearBattleCount(episode.BattleNum, episode.BattleNum));
            m_Dispatcher.Dispatch(
                Event.EndOnWalk,
                new MapStateStoryResultParam
                {
                    MainParam = new()
                    {
                        MainEpisode = response.NextEpisode,
                        Drop = new() { DropItem = response.TotalDropItems },
                    },
                    UIStacker = m_Map.UIManager,
                    UICreator = m_Map.UIManager,
                    ActName = episode.Description,
                    EpisodeName = episode.Name,
                    IsPlayStory = true,
                }
            );
        };
        param.OnComplete += isAccepted =>
        {
            if (isAccepted)
                return;
            Run(HearOfVictories(CalmAfterRefusal));
            m_Dispatcher.Dispatch(MapStateMain.ReceiveEvent.ClosePopUpUI);
        };
        MapNetworkEpisodeEnd.Request(param);
    }
}

using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

// A part that waits for so many victories. One over a BOSS has results of its own, so the story hears of it afterwards.
public partial class MapEpisodeManager
{
    bool m_HearsOfVictories;

    [EventHandler(MapStateMainDefault.Event.Start)]
    void OnWalkAgain()
    {
        GoOnAfterQuests();
        if (!m_HearsOfVictories && VictoriesUnheard > 0)
            Run(HearOfVictories());
    }

    /// The number of victories, when the script knows of fewer or should have ended with them; else 0.
    int VictoriesUnheard =>
        m_EventManager.Exists()
        && MainEpisode is { IsClearBattleCount: true } episode
        && UserMainEpisode is { Cleared: false, BattleNum: var victories }
        && (victories > m_EventManager.FinishResultKillCount || victories >= episode.BattleNum)
            ? victories
            : 0;

    /// Waits until nothing else goes on, such as the way out of a dungeon, then tells the script of the victories.
    IEnumerator HearOfVictories()
    {
        m_HearsOfVictories = true;
        yield return WaitForCalm();
        m_HearsOfVictories = false;
        if (VictoriesUnheard is not (> 0 and var victories))
            yield break;
        if (victories < MainEpisode!.BattleNum)
            EventReload();
        else
            EndOnWalk(MainEpisode);
    }

    /// Ends the part on the walk. Nothing else begins meanwhile, neither a battle nor the folding map with what the end opens.
    void EndOnWalk(MainEpisode episode)
    {
        m_Dispatcher!.Dispatch(MapStateMain.ReceiveEvent.OpenPopUpUI);
        var param = new MapNetworkEpisodeEndParam { EpisodeId = episode.MainEpisodeId };
        param.OnSuccess += response =>
        {
            UserManager.I.ApplyMainEpisode(response.NextEpisode);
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
                    TotalItems = response.TotalDropItems,
                    KizunaPointUp = response.KizunaPointUp,
                    IsPlayStory = true,
                }
            );
        };
        param.OnComplete += isAccepted =>
        {
            if (isAccepted)
                return;
            // After a refusal the server isn't asked again and again.
            m_HearsOfVictories = true;
            m_Dispatcher.Dispatch(MapStateMain.ReceiveEvent.ClosePopUpUI);
        };
        MapNetworkEpisodeEnd.Request(param);
    }
}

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

    /// Their number, when the script knows of fewer or should have ended with them.
    int VictoriesUnheard =>
        m_EventManager.Exists()
        && MainEpisode is { IsClearBattleCount: true } episode
        && UserMainEpisode is { Cleared: false, BattleNum: var victories }
        && (victories > m_EventManager.FinishResultKillCount || victories >= episode.BattleNum)
            ? victories
            : 0;

    /// A dungeon leads its guest out first.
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

    /// Nothing else begins meanwhile, neither a battle nor the folding map with what the end opens.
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
            if (!isAccepted)
                m_Dispatcher.Dispatch(MapStateMain.ReceiveEvent.ClosePopUpUI);
        };
        MapNetworkEpisodeEnd.Request(param);
    }
}

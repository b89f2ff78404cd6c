using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

// Cards that tell the player what the story waits for. They come when he is back on the walk.
public partial class MapEpisodeManager
{
    /// <summary>The player knows what the story waits for: it has just begun, or he has read the card.</summary>
    bool m_KnowsMission;

    /// <summary>He will be asked whether he goes back to the story's way.</summary>
    bool m_IsAboutToAsk;

    [EventHandler(Event.OnStartMainEpisode)]
    void OnStartMainEpisode() => m_KnowsMission = true;

    /// <summary>Reminds a player who comes back on another day of the gift that he is to make whole and to bring to somebody.</summary>
    void ShowMission(MainEpisode episode)
    {
        var isReminded = !m_KnowsMission;
        m_KnowsMission = true;
        if (
            isReminded
            && episode.ClearConditionType == ClearConditionType.CompleteGiftItem
            && UserMainEpisode is { Cleared: false }
            && !SaveData.I.Map.ReadsMissionAgain(TimeManager.I.CurrentTime)
        )
            Run(RemindOfGift(episode.TargetId));
    }

    IEnumerator RemindOfGift(int gift)
    {
        yield return WaitForWalk();
        if (m_Map.DestinationManager.MapDestination is not { IsEpisode: false })
            ShowCard(close =>
                m_Map.UIManager.Push<UIMapOpeningStoryMission>(
                    UIMapOpeningStoryMission.AssetPath,
                    new UIMapOpeningStoryMissionParam { GiftId = gift, OnClickButton = close }
                )
            );
    }

    [EventHandler(MapQuestManager.Event.CloseQuestResult)]
    [EventHandler(MapQuestManager.Event.CloseTimeoutDialog)]
    void OnQuestOver()
    {
        if (!m_IsAboutToAsk && HasWay)
            Run(AskBackToWay());
    }

    /// <summary>After a quest that led elsewhere, asks the player whether he goes back to the story's way, unless he has chosen one meanwhile, or no arrow can show it.</summary>
    IEnumerator AskBackToWay()
    {
        m_IsAboutToAsk = true;
        yield return WaitForWalk();
        m_IsAboutToAsk = false;
        if (HasWay && m_Map.DestinationManager.MapDestination is null && !TakesTicket)
            ShowCard(close =>
                m_Map.UIManager.Push<UIMapEpisodeDialog>(
                    UIMapEpisodeDialog.AssetPath,
                    new UIMapEpisodeDialogParam
                    {
                        EpisodeListener = this,
                        OnClose = close,
                        OnSetDestination = () =>
                        {
                            SetDestination();
                            close();
                        },
                    }
                )
            );
    }

    /// <summary>The part that plays ends at a place.</summary>
    public bool HasWay =>
        MainEpisode is { IsPlayingStatus: true, HasMovePart: true, IsAfterStory: false } episode
        && UserMainEpisode is { Cleared: false }
        && episode.EpisodeNum != MainEpisode.NoDestinationEpisodeNum
        && !episode.IsEnemyTarget();

    IWait WaitForWalk() =>
        WaitFor.Until(() =>
            m_Map is { PlayerManager.IsCurrentDefault: true, QuestManager.IsBeforeMiniMap: false }
            && m_Map.UIManager.Peak is UIMapMain
        );

    void ShowCard(Action<Action> push)
    {
        m_Dispatcher!.Dispatch(MapStateMain.ReceiveEvent.OpenPopUpUI);
        var isOpen = true;
        push(() =>
        {
            if (!isOpen)
                return;
            isOpen = false;
            m_Map.UIManager.Pop(() => m_Dispatcher.Dispatch(MapStateMain.ReceiveEvent.ClosePopUpUI));
        });
    }
}

using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

// Cards that tell the player what the story waits for. They come when he is back on the walk.
public partial class MapEpisodeManager
{
    /// <summary>The player knows what the story waits for: it has just begun, or he has read the card.</summary>
    bool m_KnowsMission;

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
            Run(
                ShowCard(close =>
                    m_Map.UIManager.Push<UIMapOpeningStoryMission>(
                        UIMapOpeningStoryMission.AssetPath,
                        new UIMapOpeningStoryMissionParam { GiftId = episode.TargetId, OnClickButton = close }
                    )
                )
            );
    }

    /// <summary>After a quest that led elsewhere, asks the player whether he goes back to the story's way.</summary>
    [EventHandler(MapQuestManager.Event.CloseQuestResult)]
    void OnQuestResultClosed()
    {
        if (HasWay && m_Map.DestinationManager.MapDestination is not { IsEpisode: true })
            Run(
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
                )
            );
    }

    /// <summary>The part that plays ends at a place.</summary>
    public bool HasWay =>
        MainEpisode is { IsPlayingStatus: true, HasMovePart: true, IsAfterStory: false } episode
        && UserMainEpisode is { Cleared: false }
        && episode.EpisodeNum != MainEpisode.NoDestinationEpisodeNum
        && !episode.IsEnemyTarget();

    IEnumerator ShowCard(Action<Action> push)
    {
        yield return WaitFor.Until(() =>
            m_Map is { PlayerManager.IsCurrentDefault: true, QuestManager.IsBeforeMiniMap: false }
            && m_Map.UIManager.Peak is UIMapMain
        );
        if (m_Map.DestinationManager.MapDestination is { IsEpisode: false })
            yield break;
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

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

    IWait WaitForWalk() =>
        WaitFor.Until(() =>
            m_Map.IsOnlyWalking && m_Map.QuestManager is { IsBeforeMiniMap: false, HasResultHere: false }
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

using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

// Shows the results of cleared quests, one after the other, whenever the player only walks, in the town, in a dungeon or in a shop. The server's records say which wait: those whose reward he hasn't taken.
public partial class MapQuestManager
{
    /// <summary>Seconds until a reward that was refused is offered again.</summary>
    const float BetweenOffers = 60;

    /// <summary>The quests whose results were shown a short while ago.</summary>
    readonly List<int> m_ShownResults = [];

    /// <summary>The quest that was unlocked last, until its own talks have been played.</summary>
    UserQuest? m_UnlockedQuest;

    /// <summary>True when there is a result to show here.</summary>
    public bool HasResultHere => NextResult is not null;

    /// <summary>The quest whose result comes next. In the dungeon of a quest only that quest's is shown.</summary>
    UserQuest? NextResult
    {
        get
        {
            foreach (var quest in UserManager.I.UserQuestList ?? [])
                if (
                    quest.Status == QuestStatus.NotReceive
                    && (m_DungeonInsideQuest is null || m_DungeonInsideQuest.QuestId == quest.QuestId)
                    && !m_ShownResults.Contains(quest.QuestId)
                )
                    return quest;
            return null;
        }
    }

    /// <summary>A result comes before all else that the walk brings, but after what somebody is saying.</summary>
    [EventHandler(MapStateMain.Event.DefaultStartEventCheck)]
    void OnDefaultStartEventCheck()
    {
        if (HasResultHere && !m_Map.IsTelling)
            m_Dispatcher!.Dispatch(Event.Complete);
    }

    [EventHandler(MapStateMainQuestResult.Event.Start)]
    void QuestResultStart()
    {
        var done = NextResult!;
        m_ShownResults.Add(done.QuestId);
        IsFirstQuestClear |= done.QuestId == TutorialQuestId;
        NetworkManager.I.Request(
            new QuestDetailApi { Param = { QuestId = done.QuestId } },
            response => PlayEvent(done, QuestEvent.CompleteBeforeResult, () => ShowResult(response.Quest)),
            () => m_Dispatcher!.Dispatch(Event.CloseQuestResult)
        );
    }

    void ShowResult(Quest quest)
    {
        m_ResultPose.Begin();
        m_Map.UIManager.Push<UIMapQuestResult>(
            UIMapQuestResult.AssetPath,
            new UIMapQuestResultParam
            {
                Dispatcher = m_Dispatcher!,
                Quest = quest,
                GoldCount = UserManager.I.GetCurrentTotalGoldCount(),
            }
        );
    }

    [EventHandler(UIMapQuestResult.Event.Close)]
    void QuestResultClose()
    {
        m_ResultPose.End();
        m_Map.UIManager.Pop(() =>
        {
            m_Map.PlayerManager.Chara!.EnableMove();
            var done = UserManager.I.FindUserQuest(m_ShownResults[^1]);
            PlayEvent(m_UnlockedQuest, QuestEvent.UnlockBeforeNotice, () =>
                PlayEvent(done, QuestEvent.CompleteAfterResult, () => EndResult(done))
            );
        });
    }

    void EndResult(UserQuest? done)
    {
        if (done?.QuestId == TutorialQuestId && HasDone(DividedTutorialFlag.IsClearedQuest))
            m_Dispatcher!.Dispatch(Event.CloseTutorialQuestResult);
        m_Dispatcher!.Dispatch(Event.CloseQuestResult);
    }

    [EventHandler(Event.CloseQuestResult)]
    void OnResultClosed() => Run(OfferAgain(m_ShownResults[^1]));

    IEnumerator OfferAgain(int quest)
    {
        yield return WaitFor.Seconds(BetweenOffers);
        m_ShownResults.Remove(quest);
    }
}

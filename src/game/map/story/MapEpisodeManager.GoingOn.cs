using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

// After a part that leads to a quest, or when the server has refused the next one, the story goes on by itself while the player walks.
public partial class MapEpisodeManager
{
    /// <summary>Seconds that the player spends on the street without an interruption before the story goes on: less when nothing calls him elsewhere, more on his way to a quest, and before it tries again what the server has refused.</summary>
    const float CalmBeforeStory = 4,
        CalmAfterRefusal = 60,
        CalmOnErrand = 60;
    const string GoesOnSoon = "お話は、すぐにつづきます";

    RunningTask? m_GoingOn;

    /// <summary>The player has read the story's sign: its quest comes first, and all that it leads to.</summary>
    [EventHandler(MapStateSignboardArrival.Event.ResetEpisodeDestination)]
    void OnSignRead(MainEpisode? next)
    {
        ResetDestination();
        EndEvent();
        SetMainEpisode(next, UserMainEpisode);
    }

    /// <summary>The sign has been read, and the story goes on once the quest of which it tells is done.</summary>
    bool WaitsForQuest => IsCleared && MainEpisode is { ClearConditionType: ClearConditionType.ShowSignboard };

    /// <summary>Goes on with the story when the server has refused the next part, and once the player has done his first quest. Until then the way leads there.</summary>
    void GoOn()
    {
        if (m_GoingOn is { IsRunning: true } || !WaitsForQuest && MainEpisode is not { IsNewStatus: true })
            return;
        if (
            WaitsForQuest
            && UserManager.I.FindUserQuest(m_Map.QuestManager.TutorialQuestId) is not { Status: QuestStatus.Received }
        )
        {
            m_Map.QuestManager.LeadToFirstQuest();
            return;
        }
        // What is done is no goal any more, and what hasn't begun is none yet.
        MainEpisode!.ClearConditionText = GoesOnSoon;
        SetMainEpisode(MainEpisode, UserMainEpisode);
        m_GoingOn = Run(BeginNext());
    }

    /// <summary>Begins the next part when nothing else goes on, also in the dungeon where the last one ended. The way out of the first quest's dungeon and the folding map with the next quests come first, and whoever chooses one of them has time to do it.</summary>
    IEnumerator BeginNext()
    {
        EpisodeStartResponse? started = null;
        for (var calm = CalmBeforeStory; started is null; calm = CalmAfterRefusal)
        {
            yield return WaitForCalm(calm, isBeforePart: true);
            var start = SendEpisodeStartRequest(MainEpisode!);
            yield return start.WaitForCompletion();
            started = start.Value;
        }
        // The player may have come to something else meanwhile.
        yield return WaitFor.Until(() => m_Map.PlayerManager.IsOnWalk);
        Begin(started);
    }

    IEnumerator WaitForCalm(float seconds, bool isBeforePart = false)
    {
        for (float calm = 0; calm < (isBeforePart && IsOnErrand ? CalmOnErrand : seconds); )
        {
            yield return null;
            var isCalm = isBeforePart ? m_Map.IsUndisturbed : m_Map.IsOnlyWalking;
            calm = isCalm ? calm + Clock.Delta : 0;
        }
    }

    bool IsOnErrand => m_Map.DestinationManager.MapDestination is { IsQuest: true };

    /// <summary>A lesson may end without another screen, so the story looks here whether it can go on.</summary>
    [EventHandler(MapCommonEventManager.Event.EndAllEvent)]
    void OnEndAllEvent()
    {
        if (m_Map.PlayerManager.IsCurrentDefault)
            GoOn();
    }
}

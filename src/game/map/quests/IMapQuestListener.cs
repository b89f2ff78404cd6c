using Brevant.Net;

/// <summary>What the rest of the map may know of the quests.</summary>
public interface IMapQuestListener
{
    /// <summary>The quest with which the story shows what quests are.</summary>
    int TutorialQuestId { get; }
    MapQuestManager.EpisodeQuestTutorialState EpQuestStep { get; }

    /// <summary>True while news of the walk would disturb.</summary>
    bool IsWaitNotice { get; }

    /// <summary>The player is just learning what comes after the first quest.</summary>
    bool IsFirstQuestClear { get; }

    /// <summary>A quest that another one has opened.</summary>
    QuestLocation? OpenChildQuestLocation { get; }

    /// <summary>The quest of the dungeon in which the robot is can be played now.</summary>
    bool CanPlayDungeonQuest { get; }
}

using Brevant.Net;

/// What the rest of the map may know of the quests.
public interface IMapQuestListener
{
    /// The quest with which the story shows what quests are.
    int TutorialQuestId { get; }
    MapQuestManager.EpisodeQuestTutorialState EpQuestStep { get; }

    /// True while news of the walk would disturb.
    bool IsWaitNotice { get; }

    /// The player is just learning what comes after the first quest.
    bool IsFirstQuestClear { get; }

    /// A quest that another one has opened.
    QuestLocation? OpenChildQuestLocation { get; }

    /// The quest of the dungeon in which the robot is can be played now.
    bool CanPlayDungeonQuest { get; }
}

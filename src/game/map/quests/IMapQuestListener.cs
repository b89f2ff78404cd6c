using Brevant.Net;

/// <summary>What the rest of the map can ask about quests.</summary>
public interface IMapQuestListener
{
    /// <summary>The quest of the tutorial about quests.</summary>
    int TutorialQuestId { get; }
    MapQuestManager.EpisodeQuestTutorialState EpQuestStep { get; }

    /// <summary>True while notices on the walk must wait.</summary>
    bool IsWaitNotice { get; }

    /// <summary>True after the first quest until its tutorial has led on to the next one.</summary>
    bool IsFirstQuestClear { get; }

    /// <summary>The place of a quest that another quest has opened.</summary>
    QuestLocation? OpenChildQuestLocation { get; }

    /// <summary>True when the robot is in the dungeon of a quest that can be played now.</summary>
    bool CanPlayDungeonQuest { get; }
}

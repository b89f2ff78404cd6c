using Brevant.Net;

/// What the rest of the map may know of the quests.
public interface IMapQuestListener
{
    /// News of the walk would disturb just now.
    bool IsWaitNotice { get; }

    /// A quest that another one has opened.
    QuestLocation? OpenChildQuestLocation { get; }
}

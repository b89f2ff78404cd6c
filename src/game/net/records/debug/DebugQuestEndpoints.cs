/*
 * Declares debug calls that force missions and quests into a chosen state and look up or move to
 * quest places. Each Api class only binds its request and response types to a method and a path
 * under /debug-api. Mission calls return nothing of their own, so a caller must fetch missions
 * again to see the effect, while the quest status calls return the changed quests. Jump and
 * restart calls answer with a coordinate pair.
 */
using Quorix.Net;

namespace Brevant.Net;

public class DebugMissionUpdateAllStatusApi()
    : Api<DebugMissionUpdateAllStatusRequest, DebugMissionUpdateAllStatusResponse>(
        ApiMethod.Post,
        "/debug-api/mission/update-all-status"
    );

/// <summary>
/// Contains no mission number, because the status is meant for all missions; the single-mission
/// request adds CommonMissionId.
/// </summary>
[Serializable]
public class DebugMissionUpdateAllStatusRequest
{
    public CommonMissionStatus Status;
}

[Serializable]
public class DebugMissionUpdateAllStatusResponse : ResponseBase;

public class DebugMissionUpdateProgressApi()
    : Api<DebugMissionUpdateProgressRequest, DebugMissionUpdateProgressResponse>(
        ApiMethod.Post,
        "/debug-api/mission/update-progress"
    );

[Serializable]
public class DebugMissionUpdateProgressRequest
{
    /// <summary>
    /// Zero when unset, so assign it before sending.
    /// </summary>
    public int CommonMissionId;
    public int Progress;
}

[Serializable]
public class DebugMissionUpdateProgressResponse : ResponseBase;

public class DebugMissionUpdateStatusApi()
    : Api<DebugMissionUpdateStatusRequest, DebugMissionUpdateStatusResponse>(
        ApiMethod.Post,
        "/debug-api/mission/update-status"
    );

[Serializable]
public class DebugMissionUpdateStatusRequest
{
    public int CommonMissionId;
    public CommonMissionStatus Status;
}

[Serializable]
public class DebugMissionUpdateStatusResponse : ResponseBase;

/// <summary>
/// Carries a position along with the quest number, whereas the get call below sends numbers only
/// and receives the locations.
/// </summary>
public class DebugQuestCacheOpenQuestLocationApi()
    : Api<DebugQuestCacheOpenQuestLocationRequest, DebugQuestCacheOpenQuestLocationResponse>(
        ApiMethod.Post,
        "/debug-api/quest/cache-open-quest-location"
    );

[Serializable]
public class DebugQuestCacheOpenQuestLocationRequest
{
    public int QuestId;
    public double Latitude;
    public double Longitude;
}

[Serializable]
public class DebugQuestCacheOpenQuestLocationResponse : ResponseBase;

/// <summary>
/// The only GET in this group. It takes several quest numbers at once, so one request can cover a
/// whole list.
/// </summary>
public class DebugQuestGetQuestLocationApi()
    : Api<DebugQuestGetQuestLocationRequest, DebugQuestGetQuestLocationResponse>(
        ApiMethod.Get,
        "/debug-api/quest/get-quest-location"
    );

[Serializable]
public class DebugQuestGetQuestLocationRequest
{
    public int[] QuestIds;
}

[Serializable]
public class DebugQuestGetQuestLocationResponse : ResponseBase
{
    /// <summary>
    /// An array without a stated order, so match entries to the requested quests by their content
    /// and not by index.
    /// </summary>
    public QuestLocation[] QuestLocations;
}

public class DebugQuestJumpToGoalApi()
    : Api<DebugQuestJumpToGoalRequest, DebugQuestJumpToGoalResponse>(ApiMethod.Post, "/debug-api/quest/jump-to-goal");

[Serializable]
public class DebugQuestJumpToGoalRequest
{
    public int QuestId;
}

/// <summary>
/// Returns the goal's position as plain numbers; the caller has to apply them to move the player.
/// </summary>
[Serializable]
public class DebugQuestJumpToGoalResponse : ResponseBase
{
    public double Latitude;
    public double Longitude;
}

public class DebugQuestJumpToStartApi()
    : Api<DebugQuestJumpToStartRequest, DebugQuestJumpToStartResponse>(
        ApiMethod.Post,
        "/debug-api/quest/jump-to-start"
    );

[Serializable]
public class DebugQuestJumpToStartRequest
{
    public int QuestId;
}

[Serializable]
public class DebugQuestJumpToStartResponse : ResponseBase
{
    /// <summary>
    /// The same pair appears in the goal, start and restart responses, which share no base but
    /// ResponseBase. Common handling therefore has to take the two doubles. Unfilled they are 0 and
    /// 0, which is also a valid position.
    /// </summary>
    public double Latitude;
    public double Longitude;
}

public class DebugQuestRestartQuestApi()
    : Api<DebugQuestRestartQuestRequest, DebugQuestRestartQuestResponse>(
        ApiMethod.Post,
        "/debug-api/quest/restart-quest"
    );

[Serializable]
public class DebugQuestRestartQuestRequest
{
    /// <summary>
    /// Restart takes the same single number as the jump calls but goes to a path of its own.
    /// </summary>
    public int QuestId;
}

[Serializable]
public class DebugQuestRestartQuestResponse : ResponseBase
{
    public double Latitude;
    public double Longitude;
}

public class DebugQuestSkipTutorialQuestApi()
    : Api<DebugQuestSkipTutorialQuestRequest, DebugQuestSkipTutorialQuestResponse>(
        ApiMethod.Post,
        "/debug-api/quest/skip-tutorial-quest"
    );

/// <summary>
/// Empty because the path alone selects the action; no quest number is needed.
/// </summary>
[Serializable]
public class DebugQuestSkipTutorialQuestRequest;

[Serializable]
public class DebugQuestSkipTutorialQuestResponse : ResponseBase;

public class DebugQuestUpdateStatusAllApi()
    : Api<DebugQuestUpdateStatusAllRequest, DebugQuestUpdateStatusAllResponse>(
        ApiMethod.Post,
        "/debug-api/quest/update-status-all"
    );

[Serializable]
public class DebugQuestUpdateStatusAllRequest
{
    public QuestStatus Status;
}

[Serializable]
public class DebugQuestUpdateStatusAllResponse : ResponseBase
{
    /// <summary>
    /// Returns a list, as the status applies to all quests; null when unfilled, so check before
    /// looping.
    /// </summary>
    public Quest[] Quests;
}

public class DebugQuestUpdateStatusApi()
    : Api<DebugQuestUpdateStatusRequest, DebugQuestUpdateStatusResponse>(
        ApiMethod.Post,
        "/debug-api/quest/update-status"
    );

[Serializable]
public class DebugQuestUpdateStatusRequest
{
    public int QuestId;
    /// <summary>
    /// The target status for the one quest named above; the response returns that quest as a single
    /// object, not an array.
    /// </summary>
    public QuestStatus Status;
}

[Serializable]
public class DebugQuestUpdateStatusResponse : ResponseBase
{
    public Quest Quest;
}

using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// <summary>Asks about the walk on which the story plays. Elsewhere the answer is no.</summary>
public abstract class MapCondition : Condition
{
    protected sealed override bool IsTrue(EventContext ctx) => ctx.Mgr is MapEventManager map && IsTrue(map);

    protected abstract bool IsTrue(MapEventManager map);
}

[EventScriptOperation("Condition/StoryNotClear")]
public class ConditionStoryNotClear : MapCondition
{
    protected override bool IsTrue(MapEventManager map) => map.Episode?.IsClearedStatus == false;
}

[EventScriptOperation("Condition/StoryOpening")]
public class ConditionStoryOpening : MapCondition
{
    protected override bool IsTrue(MapEventManager map) => map.IsOpening;
}

[EventScriptOperation("Condition/TargetClear")]
public class ConditionTargetClear : MapCondition
{
    protected override bool IsTrue(MapEventManager map) => map.IsFinishResultClear;
}

/// <summary>True when the last battle met the requirement of the current part.</summary>
[EventScriptOperation("Condition/TargetRestore")]
public class ConditionTargetRestore : MapCondition
{
    protected override bool IsTrue(MapEventManager map) => map.IsFinishResultRestore;
}

/// <summary>True when exactly so many of the gift's enemies are loosened, or without `IsEqual` at least so many.</summary>
[EventScriptOperation("Condition/TargetKillCount")]
public class ConditionTargetKillCount : MapCondition
{
    public int KillCount;
    public bool IsEqual;

    protected override bool IsTrue(MapEventManager map) =>
        IsEqual ? map.FinishResultKillCount == KillCount : map.FinishResultKillCount >= KillCount;
}

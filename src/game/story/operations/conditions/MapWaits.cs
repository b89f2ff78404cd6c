using System.Collections;
using Quorix;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// <summary>Waits for something on the walk. Elsewhere it would wait for ever, so there it is over at once.</summary>
public abstract class MapWait : EventScriptOperation<EventContext>
{
    IFuture<object?>? m_Future;

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        m_Future = future;
        if (ctx.Mgr is MapEventManager map)
            map.Run(Watch(future, map));
        else
            future.Success(null);
    }

    IEnumerator Watch(IFuture<object?> future, MapEventManager map)
    {
        while (!Check(map, future) && !future.Completed)
            yield return null;
    }

    public override void OnFinish() => m_Future?.Success(null);

    /// <summary>Returns true once it has completed the future.</summary>
    protected abstract bool Check(MapEventManager map, IFuture<object?> future);

    protected static bool Answer(IFuture<object?> future, object? answer)
    {
        future.Success(answer);
        return true;
    }
}

/// <summary>
/// Waits until the robot is within `NearDistance` metres of its goal and has covered part of the way.
/// Completes without a result when the robot arrives first.
/// </summary>
[EventScriptOperation("Condition/NearTarget")]
public class ConditionNearTarget : MapWait
{
    /// <summary>At most this share of the way may be left. Without it, all lines would be said at once on a short way, before the first step.</summary>
    const float ShareLeft = .7f;

    public float NearDistance;

    /// <summary>The distance to the goal at the start.</summary>
    float m_Way;

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        m_Way = 0;
        base.Do(future, ctx);
    }

    protected override bool Check(MapEventManager map, IFuture<object?> future)
    {
        if (map.FinishMove)
            return Answer(future, null);
        if (!map.CanMoveEvent)
            return false;
        m_Way = MathF.Max(m_Way, map.ToTargetDistance);
        return map.ToTargetDistance <= MathF.Min(NearDistance, m_Way * ShareLeft) && Answer(future, true);
    }
}

/// <summary>The end of a walk that is held within limits.</summary>
[EventScriptOperation("Condition/MoveLimit")]
public class ConditionMoveLimit : MapWait
{
    public float LimitDistance;

    protected override bool Check(MapEventManager map, IFuture<object?> future) =>
        map.FinishMove && Answer(future, false);
}

[EventScriptOperation("Condition/DungeonStoryArea")]
public class ConditionDungeonStoryArea : MapWait
{
    /// <summary>When it is set, leaving the dungeon answers no.</summary>
    public bool WhileInside;

    protected override bool Check(MapEventManager map, IFuture<object?> future) =>
        map.IsDungeonStoryArea ? Answer(future, true) : WhileInside && !map.IsDungeonInside && Answer(future, false);
}

/// <summary>The robot goes into the story's dungeon, or into the one that is named.</summary>
[EventScriptOperation("Trigger/DungeonStart")]
public class DungeonStart : MapWait
{
    public bool IsDestination = true;
    public string DungeonSceneName = "";

    protected override bool Check(MapEventManager map, IFuture<object?> future) =>
        !string.IsNullOrEmpty(map.EntranceDungeonSceneName)
        && (IsDestination && map.IsEntranceDungeonDestination || DungeonSceneName == map.EntranceDungeonSceneName)
        && Answer(future, null);
}

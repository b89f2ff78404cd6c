/*
 * Carries a round of fishing from step to step on the manager's events. Start goes on to Ready at
 * once; Ready waits for Stay or End, Stay for Result, and Result for End or for Ready, which
 * begins another round. A step never switches by itself: it asks the fishing state for the next
 * one through the dispatcher.
 */
using Quorix.SimpleEvent;

/// <summary>A step of fishing.</summary>
public abstract class MapFishingStep : MapSubState<MapStateMainFishing>
{
    protected void GoTo(MapStateMainFishing.SubState step) =>
        m_Dispatcher.Dispatch(
            MapStateMainFishing.ReceiveEvent.ChangeSubState,
            new MapStateMainFishing.SubStateParam { SubState = step }
        );
}

public class MapStateMainFishingStart : MapFishingStep
{
    protected override void OnStart() => GoTo(MapStateMainFishing.SubState.Ready);
}

public class MapStateMainFishingReady : MapFishingStep
{
    [EventHandler(MapFishingManager.StateEvent.Stay)]
    void Stay() => GoTo(MapStateMainFishing.SubState.Stay);

    [EventHandler(MapFishingManager.StateEvent.End)]
    void End() => GoTo(MapStateMainFishing.SubState.End);
}

public class MapStateMainFishingStay : MapFishingStep
{
    /// <summary>
    /// There is no way from here to End: a cast is left only through its result.
    /// </summary>
    [EventHandler(MapFishingManager.StateEvent.Result)]
    void Result() => GoTo(MapStateMainFishing.SubState.Result);
}

public class MapStateMainFishingResult : MapFishingStep
{
    [EventHandler(MapFishingManager.StateEvent.Ready)]
    void Ready() => GoTo(MapStateMainFishing.SubState.Ready);

    [EventHandler(MapFishingManager.StateEvent.End)]
    void End() => GoTo(MapStateMainFishing.SubState.End);
}

public class MapStateMainFishingEnd : MapFishingStep
{
    /// <summary>
    /// Asks for the whole fishing state to end, not for another step.
    /// </summary>
    protected override void OnStart() => m_Dispatcher.Dispatch(MapStateMainFishing.ReceiveEvent.EndState);
}

/*
 * Translates the event chosen in a script into the one that the scene's listeners know, and sends
 * it through the manager's dispatcher. Do sorts out the one request that goes elsewhere, Send maps
 * the rest and picks the argument, and SwitchHome adds an undo for stepping back. The operation
 * completes at once with null, whether or not anything was sent.
 */
using Quorix;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// <summary>Sends one of a fixed set of events to the current scene.</summary>
[EventScriptOperation("Dispatch/FixedDispatch")]
public class FixedDispatch : EventScriptOperation<EventContext>
{
    /// <summary>The events as the scene hears them.</summary>
    public enum DispatchEvent
    {
        PlayScriptEnd = 0,
        ShootingTimerPause = 1,
        ShootingTimerResume = 2,
        HomeJump = 3,
        FinishMoveTalk = 4,

        /// <summary>With a `MoveLimitParam`.</summary>
        MoveLimit = 5,
        MapCameraEnable = 6,
        EndComplete = 7,
        ClearColorBlack = 8,
        WorldExplanationEnable = 9,
        DestinationModelChange = 10,
        DisableMoveInput = 11,
        HomeUISwitch = 12,
        HomeUIInitialize = 13,
        StopShootingAfterBgm = 14,
        MessageEvent = 15,
    }

    /// <summary>The events as scripts write them.</summary>
    public enum Event
    {
        /// <summary>
        /// The numbers differ from those of DispatchEvent: MoveLimit is 14 here and 5 there. A cast
        /// between the two would send the wrong event, so Send maps them by name.
        /// </summary>
        SequenceStart_StartFadeOut = 0,
        OpeningEndFadeOut = 1,
        EndComplete = 2,
        MapStateStoryArrival_Move = 3,
        MapStatePlayScript_End = 4,
        ShowStoryMapFirst_On = 5,
        ShowScriptFirst_On = 6,
        ShootingTimerPause = 7,
        ShootingTimerResume = 8,
        MapCameraEnable = 9,
        EnableGyroClearCheck = 10,
        ResetMapFirst = 11,
        MapStateStory_HomeJump = 12,
        FinishMoveTalk = 13,
        MoveLimit = 14,
        RequestTutorialDividedFlagUp = 15,
        MapClearColorBlack = 16,
        WorldExplanationEnable = 17,
        DestinationModelChange = 18,
        DisableMoveInput = 19,
        HomeUISwitch = 20,
        HomeUIInitialize = 21,
        StopShootingAfterBgm = 22,
        MessageEvent = 23,
    }

    /// <summary>The robot may go so many metres from where it is.</summary>
    public class MoveLimitParam
    {
        public string AssetPath = "";
        public float Distance;
    }

    public Event EventId;
    /// <summary>
    /// Only X is read, as the distance of MoveLimit.
    /// </summary>
    public Vector3 Vector;
    /// <summary>
    /// The argument of those events that Send dispatches with a flag, and the direction of
    /// HomeUISwitch; ignored by the rest.
    /// </summary>
    public bool Flag;
    /// <summary>
    /// The asset path for MoveLimit, the message itself for MessageEvent.
    /// </summary>
    public string String = "";

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        // This one needs no dispatcher, so it is tested first and is requested even where the
        // event has no manager.
        if (EventId == Event.RequestTutorialDividedFlagUp)
            TutorialDividedFlagUp.Request(new() { Flag = Net.DividedTutorialFlag.StartFishingEpisode });
        else if (ctx.Mgr?.Dispatcher is { } dispatcher)
            Send(ctx, dispatcher);
        future.Success(null);
    }

    void Send(EventContext ctx, Quorix.SimpleEvent.IDispatcher dispatcher)
    {
        // An event without a case here, such as ResetMapFirst, dispatches nothing, and Do still
        // completes the future.
        switch (EventId)
        {
            // Two script events end in the same scene event, so listeners can't tell them apart.
            case Event.OpeningEndFadeOut or Event.EndComplete:
                dispatcher.Dispatch(DispatchEvent.EndComplete, Flag);
                break;
            case Event.MapCameraEnable:
                dispatcher.Dispatch(DispatchEvent.MapCameraEnable, Flag);
                break;
            case Event.MapStateStory_HomeJump:
                dispatcher.Dispatch(DispatchEvent.HomeJump);
                break;
            case Event.FinishMoveTalk:
                dispatcher.Dispatch(DispatchEvent.FinishMoveTalk);
                break;
            case Event.MoveLimit:
                dispatcher.Dispatch(
                    DispatchEvent.MoveLimit,
                    new MoveLimitParam { AssetPath = String, Distance = Vector.X }
                );
                break;
            case Event.MapClearColorBlack:
                dispatcher.Dispatch(DispatchEvent.ClearColorBlack, Flag);
                break;
            case Event.WorldExplanationEnable:
                dispatcher.Dispatch(DispatchEvent.WorldExplanationEnable, Flag);
                break;
            case Event.DestinationModelChange:
                dispatcher.Dispatch(DispatchEvent.DestinationModelChange, Flag);
                break;
            case Event.DisableMoveInput:
                dispatcher.Dispatch(DispatchEvent.DisableMoveInput);
                break;
            case Event.HomeUISwitch:
                SwitchHome(ctx, dispatcher);
                break;
            case Event.HomeUIInitialize:
                dispatcher.Dispatch(DispatchEvent.HomeUIInitialize);
                break;
            case Event.StopShootingAfterBgm:
                dispatcher.Dispatch(DispatchEvent.StopShootingAfterBgm);
                break;
            case Event.MessageEvent:
                dispatcher.Dispatch(DispatchEvent.MessageEvent, String);
                break;
        }
    }

    /// <summary>A step back in the story undoes the switch.</summary>
    void SwitchHome(EventContext ctx, Quorix.SimpleEvent.IDispatcher dispatcher)
    {
        // Copied, because the undo may run much later and must reverse what was sent now, not what
        // Flag holds by then.
        var isShown = Flag;
        // Registered before the switch is sent. After a switch with true, stepping back sends
        // HomeUIInitialize; after one with false, it sends HomeUISwitch with true.
        ctx.AddOnHistryBack(_ =>
        {
            if (isShown)
                dispatcher.Dispatch(DispatchEvent.HomeUIInitialize);
            else
                dispatcher.Dispatch(DispatchEvent.HomeUISwitch, true);
        });
        dispatcher.Dispatch(DispatchEvent.HomeUISwitch, isShown);
    }
}

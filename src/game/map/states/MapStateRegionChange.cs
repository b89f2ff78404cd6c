/*
 * Passes a first-visit talk to the quest manager, reports a heliport jump, and then waits for an
 * event that leads back to the main state. Three events do so: the end of a first-visit talk, the
 * closing of the boss tips, and `CompleteWalkAfterTalk`. The parameter may be null, and its two
 * entries are independent of each other.
 */
using Brevant.Net;
using Quorix;
using Quorix.SimpleEvent;

public class MapStateRegionChangeParam
{
    public MapGeneralTalk? Talk;
    public bool IsHeliportJump;
}

/// <summary>The robot is in a region for the first time, and somebody has something to say about it.</summary>
public class MapStateRegionChange : MapState, IRequireParameter<MapStateRegionChangeParam?>
{
    public enum Event
    {
        Start = 0,
        Finish = 1,
        OnHeliportJump = 2,
    }

    public enum ReceiveEvent
    {
        CompleteWalkAfterTalk = 0,
    }

    public MapStateRegionChangeParam? Parameter { get; set; }

    protected override Telling Lets => Telling.Scenes;

    protected override void OnStart()
    {
        if (Parameter?.Talk is { } talk)
            m_Dispatcher.Dispatch(MapQuestManager.ReceiveEvent.OnNotifyFirstEnterPrefecture, talk);
        if (Parameter?.IsHeliportJump == true)
            m_Dispatcher.Dispatch(Event.OnHeliportJump);
        // Goes out in every case, and after the talk and the jump have been announced.
        m_Dispatcher.Dispatch(Event.Start);
    }

    protected override void OnFinish() => m_Dispatcher.Dispatch(Event.Finish);

    [EventHandler(MapGeneralEventManager.Event.FinishGeneralEvent)]
    void OnTalkEnd(MapGeneralTalk talk)
    {
        // Talks of another type may end meanwhile; they leave the state as it is.
        if (talk.Type == MapGeneralTalkType.FirstEnterPrefecture)
            Return();
    }

    [EventHandler(MapQuestManager.Event.CloseBossClearTips)]
    [EventHandler(ReceiveEvent.CompleteWalkAfterTalk)]
    void Return() => Manager.Dispatch(Transition.Main);
}

using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>The robot walks where the player steers it. Only in this sub-state do talks and notices begin by themselves.</summary>
public class MapStateMainDefault : MapSubState<MapStateMain>
{
    public enum Event
    {
        Start = 0,
        Finish = 1,

        /// <summary>With a `MapStateMainRegionChangeParam`.</summary>
        RequestRegionChangeSubTransition = 2,

        /// <summary>With a `MapGeneralTalk`.</summary>
        RequestRegionChangeTransition = 3,
    }

    public enum ReceiveEvent
    {
        RequestShowLocationUI = 0,
        RequestStartChangeRegion = 1,
    }

    /// <summary>When a battle follows at once, no news is shown.</summary>
    protected override Telling Lets =>
        Telling.Scenes
        | Telling.Chatter
        | Telling.Notices
        | (ParentState.Parameter?.ImmidiateBattle == true ? Telling.Nothing : Telling.News);

    protected override void OnStart() => m_Dispatcher.Dispatch(Event.Start);

    [EventHandler(ReceiveEvent.RequestShowLocationUI)]
    void ShowLocation(MapStateMainRegionChangeParam param) =>
        m_Dispatcher.Dispatch(Event.RequestRegionChangeSubTransition, param);

    [EventHandler(ReceiveEvent.RequestStartChangeRegion)]
    void ChangeRegion(MapGeneralTalk talk) => m_Dispatcher.Dispatch(Event.RequestRegionChangeTransition, talk);
}

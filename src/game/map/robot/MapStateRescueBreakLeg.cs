using Quorix.SimpleEvent;

/// <summary>The robot is carried to the next town, since its first legs can't go on from here.</summary>
public class MapStateRescueBreakLeg : MapState
{
    [EventHandler(MapPlayerManager.Event.EndBreakLegSequence)]
    void GoToStateMain() => Manager.Dispatch(Transition.Main);
}

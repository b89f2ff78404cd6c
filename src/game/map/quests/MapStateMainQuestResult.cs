/// <summary>The state in which the result of a quest is shown, until the player has its rewards.</summary>
public class MapStateMainQuestResult : MapSubState<MapStateMain>
{
    public enum Event
    {
        Start = 0,
        Finish = 1,
    }

    protected override Telling Lets => Telling.Scenes;

    protected override void OnStart() => m_Dispatcher.Dispatch(Event.Start);

    protected override void OnFinish() => m_Dispatcher.Dispatch(Event.Finish);
}

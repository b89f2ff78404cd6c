/// <summary>The menu is open.</summary>
public class MapStateMainPause : MapStateMainHelp
{
    public enum Event
    {
        Finish = 0,
    }

    protected override void OnFinish()
    {
        // The base class takes the blur away before `Finish` is announced.
        base.OnFinish();
        m_Dispatcher.Dispatch(Event.Finish);
    }
}

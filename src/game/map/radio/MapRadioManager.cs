/// The radio: it plays, and it talks.
public class MapRadioManager : Component
{
    public enum ReceiveEvent
    {
        ResumeBGM = 1,
        StartTutorial = 2,
        EndAppear = 3,
    }

    public enum Event
    {
        OnClickRadio = 0,
        CloseRadioUI = 1,
    }

    /// The player may hear now how the radio works.
    public static bool IsTutorialPlayTiming => false;

    public void Init(MapManager map) { }
}

public class MapRadioManager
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
}

public class MapRoboAnimSEController
{
    public enum ReceiveEvent
    {
        Pause = 0,
        Resume = 1,
        SetIsTransition = 2,
    }
}

public class MapStateStart : MapState
{
    public enum Event
    {
        InAnim = 0,
        EndComplete = 1,
        Finish = 2,
    }
}

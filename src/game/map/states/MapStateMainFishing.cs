public class MapStateMainFishing : MapSubState<MapStateMain>
{
    public enum ReceiveEvent
    {
        ChangeSubState = 0,
        EndState = 1,
    }
}

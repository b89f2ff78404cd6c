public class MapStateMainMiniGame
{
    public enum ReceiveEvent
    {
        ChangeSubState = 0,
        EndState = 1,
    }
}

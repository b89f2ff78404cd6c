/// <summary>
/// Declares the requests for changing and ending the fishing state.
/// </summary>
public class MapStateMainFishing
{
    public enum ReceiveEvent
    {
        ChangeSubState = 0,
        EndState = 1,
    }
}

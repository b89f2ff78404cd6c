/// <summary>
/// Holds event keys for slipping: its start and end, heights reached, and tips shown.
/// </summary>
public class MapControllerSlipController
{
    public enum Event
    {
        StartSlip = 0,
        StartSlipDown = 1,
        EndSlip = 2,
        EnterNormalHeight = 3,
        EnterSlowHeight = 4,
        EnterSlipHeight = 5,
        ReachTopHeight = 6,
        OpenTips = 7,
        CloseTips = 8,
    }
}

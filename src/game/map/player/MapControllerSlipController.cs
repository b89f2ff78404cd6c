public class MapControllerSlipController
{
    public enum Event
    {
        StartSlipDown = 1,
        EnterNormalHeight = 3,
        EnterSlowHeight = 4,
        EnterSlipHeight = 5,
        ReachTopHeight = 6,
        OpenTips = 7,
        CloseTips = 8,
        EndSlip = 9,
        StartSlip = 10,
    }
}

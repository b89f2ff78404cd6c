/// <summary>
/// Declares event keys about breaking legs; `MapUserLocation` handles `CheckLocationAfterJump`.
/// </summary>
public class MapPlayerLegDurabilityController
{
    public enum Event
    {
        PopBreakUI = 0,
        StartBreakLeg = 1,
        FinishBreakLeg = 2,
        CheckLocationAfterJump = 3,
    }
}

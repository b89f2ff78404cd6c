/// <summary>
/// Declares the requests that drive a casino round, without logic.
/// </summary>
public class MapMiniGameCasinoManager
{
    public enum ReceiveEvent
    {
        RouletteStart = 0,
        Reset = 1,
        ChipBet = 2,
        ResultEnd = 3,
    }
}

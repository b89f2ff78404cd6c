/// <summary>
/// Is a map state with event keys for a signboard's arrival and results.
/// </summary>
public class MapStateSignboardArrival : MapState
{
    public enum Event
    {
        Start = 0,
        Finish = 1,
        MovePlayerPos = 2,
        CreateDungeon = 3,
        CreateTreasure = 4,
        ResetEpisodeDestination = 5,
    }
}

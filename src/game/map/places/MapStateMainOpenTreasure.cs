/// <summary>
/// Is a substate of MapStateMain with event keys for opening treasure.
/// </summary>
public class MapStateMainOpenTreasure : MapSubState<MapStateMain>
{
    public enum Event
    {
        Start = 0,
        Finish = 1,
        OpenUI = 2,
        Close = 3,
        OpenRewardLessQuestTreasure = 4,
    }
}

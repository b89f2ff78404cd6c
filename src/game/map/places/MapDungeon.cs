public class MapDungeon
{
    public enum Event
    {
        ExpireTimeLimitedNameArea = 0,
        DisappearNamedArea = 1,
        OnDungeonAppear = 2,
        OnDestroyDungeonEntrance = 3,
    }
}

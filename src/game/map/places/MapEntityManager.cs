public class MapEntityManager
{
    public enum Event
    {
        OnQuestNamedAreaEnter = 0,
    }
}

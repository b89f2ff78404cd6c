public class MapStateMainDrop
{
    public enum Event
    {
        DropAppear = 0,
        EscapeDungeon = 1,
    }
}

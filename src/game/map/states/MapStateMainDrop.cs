public class MapStateMainDrop : MapSubState<MapStateMain>
{
    public enum Event
    {
        DropAppear = 0,
        EscapeDungeon = 1,
    }
}

/// <summary>A screen lies over the walk for a while.</summary>
public class MapStateMainUIPopUp : MapSubState<MapStateMain>
{
    public enum Event
    {
        Start = 0,
        Finish = 1,
    }
}

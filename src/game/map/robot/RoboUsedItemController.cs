public class RoboUsedItemController
{
    public enum Event
    {
        AddItem = 0,
    }
}

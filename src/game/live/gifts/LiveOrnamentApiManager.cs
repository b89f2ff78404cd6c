namespace Brevant;

public class LiveOrnamentApiManager
{
    public enum Event
    {
        OnUseOrnament = 0,
    }
}

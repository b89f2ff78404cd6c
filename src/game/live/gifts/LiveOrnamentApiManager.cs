namespace Brevant.Live;

public class LiveOrnamentApiManager
{
    public enum Event
    {
        OnUseOrnament = 0,
    }
}

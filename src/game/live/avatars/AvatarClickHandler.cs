namespace Brevant.Live;

public class AvatarClickHandler
{
    public enum Event
    {
        Touch = 0,
    }
}

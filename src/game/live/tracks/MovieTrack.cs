namespace Brevant.Live;

public class MovieTrack
{
    public enum Event
    {
        Play = 0,
        Stop = 1,
    }
}

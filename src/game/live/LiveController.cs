namespace Brevant;

/// Runs a live.
public class LiveController
{
    public enum LiveType
    {
        Dorne = 0,
        Cdn = 1,
        Archive = 2,
        Gift = 3,
        News = 4,
        Opening = 5,
    }

    /// With the recording's controls; with the server's answer.
    public enum Event
    {
        BindArchiveController = 0,
        HeartbeatSuccess = 1,
    }
}

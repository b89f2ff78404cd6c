/// <summary>
/// Declares the event keys for sinking, high land, changed parts and dirt tips.
/// </summary>
public class MapPlayerEventCheck
{
    public enum Event
    {
        AlertSink = 0,
        DangerSink = 1,
        HideSink = 2,
        AlertHighLand = 3,
        DangerHighLand = 4,
        HideHighLand = 5,
        ChangeParts = 6,
        OpenDirtyTips = 7,
        CloseDirtyTips = 8,
    }
}

/*
 * Describes movie, transition and live UI tracks, with the enums for movie state and UI type.
 */
namespace Quorix.Pelloma.Media.Old;

[OldLiveData(309)]
public class MovieTrackInfo : TrackInfo
{
    [Key(100)]
    public string ID;

    [Key(101)]
    public MovieState Status;

    [Key(102)]
    public int Version;
}

/// <summary>
/// Has no None member, so a Status that is never set reads as Prepare.
/// </summary>
[OldLiveData(312)]
public enum MovieState
{
    Prepare = 0,
    Playing = 1,
    Stop = 2,
}

[OldLiveData(313)]
public class TransitionTrackInfo : TrackInfo
{
    [Key(100)]
    public bool WithCancelGift;
}

[OldLiveData(318)]
public class LiveUITrackInfo : TrackInfo
{
    [Key(100)]
    public LiveUIType UIType;
}

[OldLiveData(317)]
public enum LiveUIType
{
    None = 0,
    TutorialPresent = 1,
}

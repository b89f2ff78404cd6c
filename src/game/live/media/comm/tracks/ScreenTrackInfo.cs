namespace Quorix.Pelloma.Media;

/// <summary>A film on the stage.</summary>
[LiveData(309)]
public class MovieTrackInfo : TrackInfo
{
    [Key(100)]
    public string ID;

    [Key(101)]
    public MovieState Status;

    [Key(102)]
    public int Version;
}

[LiveData(312)]
public enum MovieState
{
    Prepare = 0,
    Playing = 1,
    Stop = 2,
}

[LiveData(313)]
public class TransitionTrackInfo : TrackInfo
{
    [Key(100)]
    public bool WithCancelGift;
}

/// <summary>A screen that the live opens for its viewers.</summary>
[LiveData(318)]
public class LiveUITrackInfo : TrackInfo
{
    [Key(100)]
    public LiveUIType UIType;
}

[LiveData(317)]
public enum LiveUIType
{
    None = 0,
    TutorialPresent = 1,
}

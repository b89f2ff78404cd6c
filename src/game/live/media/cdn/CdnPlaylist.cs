namespace Quorix.Pelloma.Streaming;

/// <summary>The list of a live's segments on the CDN. Clients poll it while the live is on air.</summary>
[LiveData(600)]
public class CdnPlaylist
{
    [Key(0)]
    public int Duration;

    [Key(1)]
    public int NowIndex;

    [Key(2)]
    public int StartIndex;

    [Key(3)]
    public int EndIndex;

    [Key(4)]
    public int TotalDuration;

    [Key(5)]
    public long UpdateTime;

    /// <summary>The data of the newest segment, so that a viewer can begin without another request.</summary>
    [Key(6)]
    public byte[] NowSegment;

    [Key(7)]
    public long NextRequestTime;

    [Key(8)]
    public CdnStatus CdnStatus;
}

/// <summary>A CDN location of the live. Clients try the one with the smallest priority first.</summary>
[LiveData(602)]
public class CdnMasterPlaylist
{
    [Key(0)]
    public CdnPlaylistLocation[] Locations;

    [Key(1)]
    public CdnStatus CdnStatus;
}

[LiveData(603)]
public class CdnPlaylistLocation
{
    [Key(0)]
    public int Priority;

    [Key(1)]
    public string Location;

    [Key(2)]
    public string Filename;

    [Key(3)]
    public CdnStatus CdnStatus;

    [Key(4)]
    public int Duration;
}

[LiveData(610)]
public enum CdnStatus
{
    Archive = 0,
    Preparing = 1,
    Broadcasting = 2,
    Finish = 3,
    Error = 4,
}

/*
 * Holds the state of a song that SingService reads on each sync, with the lyric entries that
 * travel on the same track.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

/// <summary>A song.</summary>
[LiveData(43700)]
public class SingServiceInfo : GameServiceTrackInfo
{
    [Key(1001)]
    public SingStatus Status;

    [Key(1002)]
    public int Round;

    [Key(1003)]
    public SongData SongData;

    /// <summary>
    /// May be null; then no pictures are loaded and the title appears as words.
    /// </summary>
    [Key(1004)]
    public string[] SongTitleUrls;

    [Key(1005)]
    public int[] ColorAssetIDList;

    [Key(1006)]
    public int CurrentColorAssetID;
}

[LiveData(43701)]
public enum SingStatus
{
    None = 0,
    Prepared = 1,
    BeforeSingTalk = 10,
    Singing = 20,
    AfterSingTalk = 30,
    PrepareEnd = 40,
    End = 99,
}

[LiveData(43702)]
public class SongData
{
    [Key(0)]
    public string Title;

    /// <summary>
    /// Index from 0 into SongTitleUrls; a number outside it shows Title as words.
    /// </summary>
    [Key(1)]
    public int TrackNumber;
}

/// <summary>The line that is being sung.</summary>
[LiveData(43703)]
public class LyricMediaData : MediaTrackData
{
    [Key(100)]
    public string CurrentLyric;

    [Key(101)]
    public LyricDataType LyricType;
}

[LiveData(43704)]
public enum LyricDataType
{
    None = 0,
    Word = 1,
    Title = 2,
}

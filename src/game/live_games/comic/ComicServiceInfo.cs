/*
 * Carries a comic's status, asset name, step and timing values as live track data, each field
 * under a key that writer and reader must share.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

/// <summary>A comic that is read on the stage.</summary>
[LiveData(43200)]
public class ComicServiceInfo : GameServiceTrackInfo
{
    [Key(1001)]
    public ComicStatus Status;

    [Key(1002)]
    public string AssetName;

    [Key(1003)]
    public float Time;

    [Key(1004)]
    public int Step;

    [Key(1005)]
    public float Interval;
}

[LiveData(43210)]
public enum ComicStatus
{
    None = 0,
    Prepared = 1,
    Play = 2,
    End = 3,
}

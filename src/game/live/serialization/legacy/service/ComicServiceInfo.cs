/*
 * Describes a comic track: the asset to show, its status, and the time, step and interval that go
 * with it.
 */
using Quorix.Pelloma;

namespace Brevant.Live.Service.Old;

using Quorix.Pelloma.Media.Old;

[OldLiveData(43200)]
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

[OldLiveData(43210)]
public enum ComicStatus
{
    None = 0,
    Prepared = 1,
    Play = 2,
    End = 3,
}

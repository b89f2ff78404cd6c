using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

/// <summary>A part of the live that only entitled viewers may watch.</summary>
[LiveData(41000)]
public class PchatServiceInfo : GameServiceTrackInfo
{
    [Key(1001)]
    public PchatStatus Status;

    [Key(1002)]
    public int StageID;

    [Key(1003)]
    public int ColorAssetID;
}

[LiveData(41010)]
public enum PchatStatus
{
    None = 0,
    Prepared = 1,
    Chat = 2,
    End = 3,
}

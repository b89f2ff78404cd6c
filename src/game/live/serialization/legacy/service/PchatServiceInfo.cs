/*
 * Describes a Pchat service track by its status, a stage ID and a colour asset ID.
 */
using Quorix.Pelloma;

namespace Brevant.Live.Service.Old;

using Quorix.Pelloma.Media.Old;

[OldLiveData(41000)]
public class PchatServiceInfo : GameServiceTrackInfo
{
    [Key(1001)]
    public PchatStatus Status;

    [Key(1002)]
    public int StageID;

    [Key(1003)]
    public int ColorAssetID;
}

[OldLiveData(41010)]
public enum PchatStatus
{
    None = 0,
    Prepared = 1,
    Chat = 2,
    End = 3,
}

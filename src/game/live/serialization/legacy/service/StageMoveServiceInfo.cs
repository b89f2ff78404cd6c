/*
 * Describes a stage move track by its status, a stage model ID and a colour asset ID.
 */
using Quorix.Pelloma;

namespace Brevant.Live.Service.Old;

using Quorix.Pelloma.Media.Old;

[OldLiveData(43900)]
public class StageMoveServiceInfo : GameServiceTrackInfo
{
    [Key(1001)]
    public StageMoveStatus Status;

    [Key(1002)]
    public int StageModelID;

    [Key(1003)]
    public int ColorAssetID;
}

[OldLiveData(43910)]
public enum StageMoveStatus
{
    None = 0,
    Prepared = 1,
    End = 2,
}

/*
 * Carries the state of a stage change to StageMoveService.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

/// <summary>The performer moves to another stage.</summary>
[LiveData(43900)]
public class StageMoveServiceInfo : GameServiceTrackInfo
{
    [Key(1001)]
    public StageMoveStatus Status;

    [Key(1002)]
    public int StageModelID;

    /// <summary>
    /// Loaded when the service starts; a later change of it loads nothing.
    /// </summary>
    [Key(1003)]
    public int ColorAssetID;
}

[LiveData(43910)]
public enum StageMoveStatus
{
    None = 0,
    Prepared = 1,
    End = 2,
}

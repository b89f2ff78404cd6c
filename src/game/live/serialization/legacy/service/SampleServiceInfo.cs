/*
 * Describes a sample game service track by its status and a round setting ID.
 */
using Quorix.Pelloma;

namespace Brevant.Live.Service.Old;

using Quorix.Pelloma.Media.Old;

[OldLiveData(39000)]
public class SampleServiceInfo : GameServiceTrackInfo
{
    [Key(1001)]
    public SampleStatus Status;

    [Key(1002)]
    public int RoundSettingID;
}

[OldLiveData(39010)]
public enum SampleStatus
{
    None = 0,
    Prepared = 1,
    Rule = 2,
    Game = 3,
    /// <summary>
    /// The numbering jumps from 3 to 99, so code must not step through states by adding one.
    /// </summary>
    Result = 99,
    End = 100,
}

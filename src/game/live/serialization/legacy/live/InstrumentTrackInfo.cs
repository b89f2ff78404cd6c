/*
 * Describes an instrument's track in older recordings, with its state and the tick belonging to
 * it, under fixed ids and keys.
 */
using Quorix.Pelloma;

namespace Brevant.Live.Old;

using Quorix.Pelloma.Media.Old;

[OldLiveData(10001)]
public class InstrumentTrackInfo : ObjectTrackInfo
{
    [Key(1001)]
    public string Name;

    [Key(1002)]
    public InstrumentStateInfo StateInfo;

    [Key(1003)]
    public ApperanceInfo Appearance;

    [Key(1004)]
    public MediaTrackData[] ExtendMediaDataCache;
}

/// <summary>
/// The numbers 3 to 8 have no name, so don't count through the states.
/// </summary>
[OldLiveData(10002)]
public enum InstrumentState
{
    None = 0,
    Appearance = 1,
    Normal = 2,
    Disappearance = 9,
}

[OldLiveData(10004)]
public class InstrumentStateInfo
{
    [Key(100)]
    public InstrumentState State;

    [Key(101)]
    public long Tick;
}

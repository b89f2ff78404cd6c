using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Live;

/// <summary>An instrument: an object of the stage that a performer can hold, or that shows texts, pictures or viewers.</summary>
[LiveData(10001)]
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

[LiveData(10002)]
public enum InstrumentState
{
    None = 0,
    Appearance = 1,
    Normal = 2,
    Disappearance = 9,
}

[LiveData(10004)]
public class InstrumentStateInfo
{
    [Key(100)]
    public InstrumentState State;

    [Key(101)]
    public long Tick;
}

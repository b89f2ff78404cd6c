using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Live;

/// <summary>Whether a performer holds an instrument, and how it lies in the hand.</summary>
[LiveData(10010)]
public class InstrumentGrabMediaData : MediaTrackData
{
    [Key(1001)]
    public int PellomaID;

    [Key(1002)]
    public bool IsGrab;

    [Key(1003)]
    public int HandType;

    [Key(1004)]
    public HalfVector3 PositionOffset;

    [Key(1005)]
    public HalfQuaternion RotateOffset;
}

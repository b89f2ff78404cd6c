/*
 * Describes an instrument being grabbed or let go in older recordings; the ids and keys must stay
 * as recorded.
 */
using Quorix.Pelloma;

namespace Brevant.Live.Old;

using Quorix.Pelloma.Media.Old;
using Quorix.Pelloma.Old;

[OldLiveData(10010)]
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

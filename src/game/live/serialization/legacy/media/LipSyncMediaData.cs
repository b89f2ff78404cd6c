/*
 * Carries five separate ushort weights in one media record, with keys that start at 101 rather
 * than 100.
 */
namespace Quorix.Pelloma.Media.Old;

[OldLiveData(205)]
public class LipSyncMediaData : MediaTrackData
{
    [Key(101)]
    public ushort HalfWeightAa;

    [Key(102)]
    public ushort HalfWeightE;

    [Key(103)]
    public ushort HalfWeightIh;

    [Key(104)]
    public ushort HalfWeightOh;

    [Key(105)]
    public ushort HalfWeightO;
}

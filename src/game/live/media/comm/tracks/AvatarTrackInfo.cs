/*
 * Describes a figure, an ornament and a name plate as separate tracks, so each carries its own
 * TrackID, Seq and Revision from TrackInfo.
 */
namespace Quorix.Pelloma.Media;

/// <summary>A performer's figure.</summary>
[LiveData(113)]
public class AvatarTrackInfo : TrackInfo
{
    [Key(101)]
    public string CharaID;

    [Key(102)]
    public int Flag;

    /// <summary>
    /// Holds 16-bit patterns, not floats; ToColor converts them. Null until set.
    /// </summary>
    [Key(105)]
    public HalfColor Color;

    [Key(106)]
    public bool IsActive;
}

/// <summary>An ornament on a figure.</summary>
[LiveData(120)]
public class AccessoryTrackInfo : TrackInfo
{
    [Key(101)]
    public int OrnamentId;

    [Key(102)]
    public string AvatarId;

    [Key(103)]
    public int Position;

    [Key(104)]
    public int Flag;
}

[LiveData(319)]
public class NamePlateTrackInfo : TrackInfo
{
    [Key(101)]
    public int PellomaID;

    [Key(103)]
    public bool IsDisplay;
}

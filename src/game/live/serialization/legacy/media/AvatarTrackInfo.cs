/*
 * Describes avatar, accessory and name plate tracks on top of TrackInfo, with AvatarRenderData as
 * the per-bone element of an avatar's render list.
 */
namespace Quorix.Pelloma.Media.Old;

using Quorix.Pelloma.Old;

[OldLiveData(113)]
public class AvatarTrackInfo : TrackInfo
{
    [Key(101)]
    public string CharaID;

    [Key(102)]
    public int Flag;

    [Key(103)]
    public List<AvatarRenderData> RenderDataList;

    [Key(104)]
    public HalfColor OrnamentColor;

    [Key(105)]
    public HalfColor Color;

    [Key(106)]
    public bool IsActive;
}

[OldLiveData(120)]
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

[OldLiveData(319)]
public class NamePlateTrackInfo : TrackInfo
{
    [Key(101)]
    public int PellomaID;

    /// <summary>
    /// Key 102 is skipped, so IsDisplay must stay at 103 to match data already written.
    /// </summary>
    [Key(103)]
    public bool IsDisplay;
}

/// <summary>
/// Shared with AvatarRenderMediaData, so a key change here alters both the track description and
/// the media record.
/// </summary>
[OldLiveData(215)]
public class AvatarRenderData
{
    [Key(100)]
    public string BoneName;

    [Key(101)]
    public HalfColor Color;

    [Key(102)]
    public bool IsActive;
}

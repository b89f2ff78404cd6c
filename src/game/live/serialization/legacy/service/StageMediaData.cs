/*
 * Carries psyllium animation settings and a stage light colour as media records.
 */
using Quorix.Pelloma;

namespace Brevant.Live.Service.Old;

using Quorix.Pelloma.Media.Old;

[OldLiveData(43705)]
public class PsylliumAnimationMediaData : MediaTrackData
{
    [Key(100)]
    public PsylliumAnimationType AnimationType;

    [Key(101)]
    public float AnimationSpeed;

    [Key(102)]
    public float AnimationOffset;

    [Key(103)]
    public int ColorID;
}

[OldLiveData(43706)]
public enum PsylliumAnimationType
{
    None = 0,
    Vertical = 1,
    Horizontal = 2,
    VerticalRotate = 3,
}

[OldLiveData(43707)]
public class StageLightMediaData : MediaTrackData
{
    /// <summary>
    /// Uses key 103, as ColorID does in PsylliumAnimationMediaData, with no keys 100 to 102 before
    /// it.
    /// </summary>
    [Key(103)]
    public int ColorID;
}

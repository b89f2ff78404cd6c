/*
 * Describes the track entries from which SingService drives the light sticks and the beams.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

/// <summary>How the viewers' light sticks move.</summary>
[LiveData(43705)]
public class PsylliumAnimationMediaData : MediaTrackData
{
    [Key(100)]
    public PsylliumAnimationType AnimationType;

    [Key(101)]
    public float AnimationSpeed;

    /// <summary>
    /// Where the animation begins when heard on time; SingService adds the seconds of delay times
    /// AnimationSpeed.
    /// </summary>
    [Key(102)]
    public float AnimationOffset;

    [Key(103)]
    public int ColorID;
}

[LiveData(43706)]
public enum PsylliumAnimationType
{
    None = 0,
    Vertical = 1,
    Horizontal = 2,
    VerticalRotate = 3,
}

[LiveData(43707)]
public class StageLightMediaData : MediaTrackData
{
    [Key(103)]
    public int ColorID;
}

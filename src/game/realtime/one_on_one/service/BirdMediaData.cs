using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

[LiveData(43615)]
public class BirdSlingshotAngleMediaData : MediaTrackData
{
    [Key(1000)]
    public float SlingAngle;
}

/// <summary>Points that were made at the moment. None at all starts the display anew.</summary>
[LiveData(43622)]
public class BirdScoreMediaData : MediaTrackData
{
    [Key(1000)]
    public BirdScoreEffectInfo[] ScoreEffectInfos;
}

[LiveData(43623)]
public class BirdScoreEffectInfo
{
    [Key(1000)]
    public int Score;

    [Key(1001)]
    public HalfVector3 Pos;

    [Key(1002)]
    public int ObjType;
}

/*
 * Carries the slingshot angle and batches of score effects as media records; each effect gives a
 * score, a position and an object type.
 */
using Quorix.Pelloma;

namespace Brevant.Live.Service.Old;

using Quorix.Pelloma.Media.Old;
using Quorix.Pelloma.Old;

[OldLiveData(43615)]
public class BirdSlingshotAngleMediaData : MediaTrackData
{
    [Key(1000)]
    public float SlingAngle;
}

[OldLiveData(43622)]
public class BirdScoreMediaData : MediaTrackData
{
    [Key(1000)]
    public BirdScoreEffectInfo[] ScoreEffectInfos;
}

[OldLiveData(43623)]
public class BirdScoreEffectInfo
{
    [Key(1000)]
    public int Score;

    [Key(1001)]
    public HalfVector3 Pos;

    [Key(1002)]
    public int ObjType;
}

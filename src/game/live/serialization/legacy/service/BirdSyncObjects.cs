/*
 * Groups the identifiers of the bird game's synced objects and declares info types for its parts,
 * of which only the camera and target types carry fields.
 */
using Quorix.Pelloma;

namespace Brevant.Live.Service.Old;

using Quorix.Sync;

[OldLiveData(43614)]
public class BirdSyncObjects
{
    [Key(1000)]
    public Identifier Monitor;

    [Key(1001)]
    public Identifier Camera;

    [Key(1002)]
    public Identifier Stage;

    [Key(1003)]
    public Identifier Controller;

    [Key(1004)]
    public Identifier ControllerLever;

    [Key(1005)]
    public Identifier ControllerButton;
}

[OldLiveData(43606)]
public class BirdSyncMonitorInfo;

[OldLiveData(43607)]
public class BirdSyncCameraInfo
{
    /// <summary>
    /// The same float also travels in BirdSlingshotAngleMediaData, as a separate record.
    /// </summary>
    [Key(1000)]
    public float SlingAngle;
}

[OldLiveData(43608)]
public class BirdSyncTargetInfo
{
    /// <summary>
    /// A string, unlike the int Score in BirdScoreEffectInfo, so it needs parsing before
    /// arithmetic.
    /// </summary>
    [Key(1000)]
    public string TargetScore;
}

[OldLiveData(43609)]
public class BirdSyncStageInfo;

[OldLiveData(43610)]
public class BirdSyncBallInfo;

[OldLiveData(43611)]
public class BirdSyncPlatformInfo;

[OldLiveData(43612)]
public class BirdSyncGoalInfo;

[OldLiveData(43613)]
public class BirdSyncGuideLineInfo;

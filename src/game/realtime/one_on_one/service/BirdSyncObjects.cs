/*
 * Lists the identifiers of a bird game's synced objects and defines the state types of such
 * objects. BirdJoinSyncAckCommand carries the list to the device that joins.
 */
using Quorix.Pelloma;
using Quorix.Sync;

namespace Brevant.Live.Service;

/// <summary>The synced objects of a game, for the device that joins it.</summary>
[LiveData(43614)]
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

[LiveData(43606)]
public class BirdSyncMonitorInfo;

/// <summary>
/// Unlike the empty types below, the camera's state has a value, the angle of the slingshot.
/// </summary>
[LiveData(43607)]
public class BirdSyncCameraInfo
{
    [Key(1000)]
    public float SlingAngle;
}

[LiveData(43608)]
public class BirdSyncTargetInfo
{
    [Key(1000)]
    public string TargetScore;
}

[LiveData(43609)]
public class BirdSyncStageInfo;

[LiveData(43610)]
public class BirdSyncBallInfo;

[LiveData(43611)]
public class BirdSyncPlatformInfo;

[LiveData(43612)]
public class BirdSyncGoalInfo;

[LiveData(43613)]
public class BirdSyncGuideLineInfo;

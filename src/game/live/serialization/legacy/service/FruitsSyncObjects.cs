/*
 * Groups the identifiers of the fruits game's synced objects, which FruitsJoinSyncAckCommand
 * carries, and declares info types without fields.
 */
using Quorix.Pelloma;

namespace Brevant.Live.Service.Old;

using Quorix.Sync;

[OldLiveData(42820)]
public class FruitsSyncObjects
{
    [Key(1000)]
    public Identifier Monitor;

    [Key(1001)]
    public Identifier Catapult;

    [Key(1002)]
    public Identifier Camera;

    [Key(1003)]
    public Identifier Stage;

    [Key(1004)]
    public Identifier Bawl;

    /// <summary>
    /// The controller, lever and button get no Fruits info type; OneOnOneSyncControllerInfo and its
    /// siblings cover those parts.
    /// </summary>
    [Key(1005)]
    public Identifier Controller;

    [Key(1006)]
    public Identifier ControllerLever;

    [Key(1007)]
    public Identifier ControllerButton;
}

[OldLiveData(42821)]
public class FruitsSyncMonitorInfo;

[OldLiveData(42822)]
public class FruitsSyncCatapultInfo;

[OldLiveData(42823)]
public class FruitsSyncCameraInfo;

[OldLiveData(42824)]
public class FruitsSyncStageInfo;

[OldLiveData(42825)]
public class FruitsSyncBawlInfo;

[OldLiveData(42826)]
public class FruitsSyncEndPointInfo;

/*
 * Lists the identifiers of a fruits game's synced objects and defines the state types of such
 * objects, which are empty because they carry no values.
 */
using Quorix.Pelloma;
using Quorix.Sync;

namespace Brevant.Live.Service;

/// <summary>The synced objects of a game, for the device that joins it.</summary>
[LiveData(42820)]
public class FruitsSyncObjects
{
    [Key(1000)]
    public Identifier Monitor;

    /// <summary>
    /// Key 1001 is the catapult here but the camera in BirdSyncObjects, so the two lists can't be
    /// read by the same keys.
    /// </summary>
    [Key(1001)]
    public Identifier Catapult;

    [Key(1002)]
    public Identifier Camera;

    [Key(1003)]
    public Identifier Stage;

    [Key(1004)]
    public Identifier Bawl;

    [Key(1005)]
    public Identifier Controller;

    [Key(1006)]
    public Identifier ControllerLever;

    [Key(1007)]
    public Identifier ControllerButton;
}

[LiveData(42821)]
public class FruitsSyncMonitorInfo;

[LiveData(42822)]
public class FruitsSyncCatapultInfo;

[LiveData(42823)]
public class FruitsSyncCameraInfo;

[LiveData(42824)]
public class FruitsSyncStageInfo;

[LiveData(42825)]
public class FruitsSyncBawlInfo;

[LiveData(42826)]
public class FruitsSyncEndPointInfo;

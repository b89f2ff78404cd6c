/*
 * Defines the one-on-one controller's input events, a two-axis input value, and info types without
 * fields for the controller, its lever and its button.
 */
using Quorix.Pelloma;

namespace Brevant.Live.Service.Old;

[OldLiveData(42903)]
public enum OneOnOneControllerEvent
{
    None = 0,
    ClickButton = 1,
    StartInput = 2,
    UpdateInput = 3,
    EndInput = 4,
}

[OldLiveData(42920)]
public class OneOnOneControllerInputParam
{
    [Key(1000)]
    public float InputX;

    [Key(1001)]
    public float InputY;
}

[OldLiveData(42950)]
public class OneOnOneSyncControllerInfo;

[OldLiveData(42951)]
public class OneOnOneSyncControllerLeverInfo;

[OldLiveData(42952)]
public class OneOnOneSyncControllerButtonInfo;

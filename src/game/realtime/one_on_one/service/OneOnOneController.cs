using Quorix.Pelloma;

namespace Brevant.Live.Service;

[LiveData(42903)]
public enum OneOnOneControllerEvent
{
    None = 0,
    ClickButton = 1,
    StartInput = 2,
    UpdateInput = 3,
    EndInput = 4,
}

[LiveData(42920)]
public class OneOnOneControllerInputParam
{
    [Key(1000)]
    public float InputX;

    [Key(1001)]
    public float InputY;
}

/// <summary>The state of synced objects that only exist and have no values.</summary>
[LiveData(42950)]
public class OneOnOneSyncControllerInfo;

[LiveData(42951)]
public class OneOnOneSyncControllerLeverInfo;

[LiveData(42952)]
public class OneOnOneSyncControllerButtonInfo;

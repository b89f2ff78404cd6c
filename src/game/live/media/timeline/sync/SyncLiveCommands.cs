/*
 * Defines commands for a live's sound effects, controller input, game screens, cheers and status.
 * Each is plain data on top of SyncCommand, with its own fields numbered from 101.
 */
using Brevant.Live.Service;

namespace Quorix.Pelloma.Media;

[LiveData(200003)]
public class SyncSeCommand : SyncCommand
{
    [Key(101)]
    public int ID;

    [Key(102)]
    public float Volume;

    [Key(103)]
    public float Pitch;
}

/// <summary>A controller's button that went down or up.</summary>
[LiveData(200007)]
public class SyncRemoteInputCommand : SyncCommand
{
    [Key(101)]
    public GrabHandType Hand;

    [Key(102)]
    public GrabControllerButtonType Button;

    /// <summary>
    /// One command carries one change, so a press and its release are two commands, first true and
    /// then false.
    /// </summary>
    [Key(103)]
    public bool IsDown;
}

[LiveData(210000)]
public enum GrabHandType
{
    /// <summary>
    /// Zero is Right and not None, so a hand that was never set reads as Right; set None explicitly
    /// where no hand is meant.
    /// </summary>
    Right = 0,
    Left = 1,
    None = 2,
}

[LiveData(210001)]
public enum GrabControllerButtonType
{
    TriggerA = 0,
    TriggerB = 1,
    TriggerC = 2,
    TriggerD = 3,
}

/// <summary>Opens a part of a game's screen, with the arguments for its texts.</summary>
[LiveData(200008)]
public class SyncServiceUICommand : SyncCommand
{
    [Key(101)]
    public string Trigger;

    [Key(102)]
    public float WaitTime;

    [Key(103)]
    public string[] StateNameArgs;

    [Key(104)]
    public string[] DescArgs;

    [Key(105)]
    public string[] ButtonDescArgs;

    [Key(106)]
    public bool UpdateTimmer;
}

[LiveData(200010)]
public class SyncTapCheerCommand : SyncCommand
{
    [Key(101)]
    public int Count;
}

[LiveData(200012)]
public class SyncLiveStatusCommand : SyncCommand
{
    [Key(101)]
    public sbyte Status;
}

/*
 * Defines commands built on SyncCommand for sound effects, remote hand input, service UI, tap
 * cheers and live status, plus the two enums the input command uses.
 */
namespace Quorix.Pelloma.Media.Old;

using Brevant.Live.Service.Old;

[OldLiveData(200003)]
public class SyncSeCommand : SyncCommand
{
    [Key(101)]
    public int ID;

    [Key(102)]
    public float Volume;

    [Key(103)]
    public float Pitch;
}

[OldLiveData(200007)]
public class SyncRemoteInputCommand : SyncCommand
{
    [Key(101)]
    public GrabHandType Hand;

    [Key(102)]
    public GrabControllerButtonType Button;

    [Key(103)]
    public bool IsDown;
}

/// <summary>
/// Right is 0 and None is 2, so a Hand that is never set reads as Right; None has to be assigned
/// explicitly.
/// </summary>
[OldLiveData(210000)]
public enum GrabHandType
{
    Right = 0,
    Left = 1,
    None = 2,
}

[OldLiveData(210001)]
public enum GrabControllerButtonType
{
    TriggerA = 0,
    TriggerB = 1,
    TriggerC = 2,
    TriggerD = 3,
}

[OldLiveData(200008)]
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

[OldLiveData(200010)]
public class SyncTapCheerCommand : SyncCommand
{
    [Key(101)]
    public int Count;
}

[OldLiveData(200012)]
public class SyncLiveStatusCommand : SyncCommand
{
    /// <summary>
    /// An sbyte rather than the LiveStatus enum, so going between the two needs an explicit cast.
    /// </summary>
    [Key(101)]
    public sbyte Status;
}

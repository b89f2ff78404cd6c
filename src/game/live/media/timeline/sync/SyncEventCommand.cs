/*
 * Describes a named event with a list of parameters, each a string with a number for its type.
 */
using Brevant.Live.Service;

namespace Quorix.Pelloma.Media;

/// <summary>An event by its name.</summary>
[LiveData(200100)]
public class SyncEventCommand : SyncCommand
{
    [Key(101)]
    public string EventName;

    [Key(102)]
    public List<SyncEventParam> Param;
}

[LiveData(200110)]
public class SyncEventParam
{
    [Key(101)]
    public sbyte ParamType;

    [Key(102)]
    public string Data;
}

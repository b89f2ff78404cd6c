/*
 * Sends a named event with a list of parameters, each a string paired with an sbyte type code.
 */
namespace Quorix.Pelloma.Media.Old;

using Brevant.Live.Service.Old;

[OldLiveData(200100)]
public class SyncEventCommand : SyncCommand
{
    [Key(101)]
    public string EventName;

    [Key(102)]
    public List<SyncEventParam> Param;
}

[OldLiveData(200110)]
public class SyncEventParam
{
    [Key(101)]
    public sbyte ParamType;

    [Key(102)]
    public string Data;
}

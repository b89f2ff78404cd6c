/*
 * Lists entry states, with None as the zero default.
 */
namespace Quorix.Pelloma.Service.Old;

[OldLiveData(412)]
public enum EntryStatus
{
    None = 0,
    Entry = 1,
    Expired = 2,
    End = 3,
}

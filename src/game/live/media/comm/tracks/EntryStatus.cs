namespace Quorix.Pelloma.Service;

/// How a game's service leaves its first state.
[LiveData(412)]
public enum EntryStatus
{
    None = 0,
    Entry = 1,
    Expired = 2,
    End = 3,
}

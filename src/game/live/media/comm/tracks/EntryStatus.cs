namespace Quorix.Pelloma.Service;

/// <summary>How a game's service leaves its first state.</summary>
[LiveData(412)]
public enum EntryStatus
{
    None = 0,
    Entry = 1,
    Expired = 2,
    End = 3,
}

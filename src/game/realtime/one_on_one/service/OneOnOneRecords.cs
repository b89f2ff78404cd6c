using Quorix.Pelloma;

namespace Brevant.Live.Service;

/// <summary>How a device takes part in a game of one against one.</summary>
[LiveData(42900)]
public enum OneOnOneJoinStatus
{
    None = 0,
    TalkBattle = 1,
    Battle = 2,
    Denial = 3,
}

[LiveData(42901)]
public enum OneOnOneTurn
{
    None = 0,
    Actor = 1,
    Player = 2,
}

[LiveData(42902)]
public enum OneOnOneWinner
{
    None = 0,
    Actor = 1,
    Player = 2,
}

/*
 * Lists the join, turn and winner values used by one-on-one games.
 */
using Quorix.Pelloma;

namespace Brevant.Live.Service.Old;

[OldLiveData(42900)]
public enum OneOnOneJoinStatus
{
    None = 0,
    TalkBattle = 1,
    Battle = 2,
    Denial = 3,
}

[OldLiveData(42901)]
public enum OneOnOneTurn
{
    None = 0,
    Actor = 1,
    Player = 2,
}

/// <summary>
/// Numbers Actor and Player as OneOnOneTurn does.
/// </summary>
[OldLiveData(42902)]
public enum OneOnOneWinner
{
    None = 0,
    Actor = 1,
    Player = 2,
}

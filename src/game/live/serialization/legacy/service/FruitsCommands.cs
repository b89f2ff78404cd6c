/*
 * Defines the fruits game's commands: a join and its acknowledgement, a state change, a throw and
 * a reward. The acknowledgement returns the synced object identifiers along with the battle user's
 * name and ID.
 */
using Quorix.Pelloma;

namespace Brevant.Live.Service.Old;

using Quorix.Pelloma.Media.Old;

[OldLiveData(42850)]
public class FruitsJoinSyncCommand : SyncCommand
{
    [Key(1000)]
    public OneOnOneJoinStatus JoinStatus;
}

[OldLiveData(42851)]
public class FruitsJoinSyncAckCommand : SyncCommand
{
    [Key(1000)]
    public FruitsSyncObjects Objects;

    [Key(1001)]
    public string BattleUserName;

    [Key(1002)]
    public string BattleUserID;

    [Key(1003)]
    public string PlayerProfileIconPath;

    [Key(1004)]
    public OneOnOneJoinStatus JoinStatus;
}

[OldLiveData(42852)]
public class FruitsChangeStateSyncCommand : SyncCommand
{
    [Key(1001)]
    public FruitsInGameStatus State;
}

[OldLiveData(42853)]
public class FruitsFruitThrowCommand : SyncCommand
{
    [Key(1000)]
    public float EndPointX;

    [Key(1001)]
    public float EndPointY;

    [Key(1002)]
    public float EndPointZ;
}

[OldLiveData(42854)]
public class FruitsRewardCommand : SyncCommand
{
    [Key(1000)]
    public RewardItemInfo RewardItem;
}

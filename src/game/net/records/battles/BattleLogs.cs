namespace Brevant.Net;

/// What a won battle brings.
[Serializable]
public class BattleResultResponse : ResponseBase
{
    public User User;
    public LevelUp LevelUp;
    public CommonItem[] TotalDropItems;
    public CommonItem[] BonusDropItems;
    public ProgressRateInfo[] ProgressRateInfoList;
    public CommonItem[] RankUpRewards;
    public UserRankUpParameter[] RankUpParameters;
    public SideEpisode[] UnlockedSideEpisodes;
    public UserSideEpisode[] UnlockedUserSideEpisodes;
    public Quest[] ClearedQuests;
}

/// A bonus for a won battle. Its names, and those of the logs, are the protocol's own; endpoints call a list of these `Yboiveth`.
[Serializable]
public class BattleBonus
{
    /// What it is given for.
    public BattleBonusType Sloutly;

    /// How many pieces of memory it brings.
    public int? Itather;
}

public enum BattleBonusType
{
    None = 0,
    Perfect = 1,
    Speed = 2,
    NoMistakes = 3,
    ReflectGround = 4,
    ReflectGroundBody = 5,
    ReflectBody = 6,
    ReflectDouble = 7,
}

[Serializable]
public class BattleStartLog
{
    public bool IsUsingGyroscope;
    public GyroscopeSensitivity GyroscopeSensitivity;
}

[Serializable]
public class BattleEndLog
{
    /// Seconds that were left at the end.
    public float Ancefuls;

    /// How many sparks were broken.
    public int Harriblex;

    /// How many shots it took, and what is known of each.
    public int Doallup;
    public ShotLog[] Comphoman;
}

[Serializable]
public class ShotLog
{
    /// Seconds that were left when it was fired.
    public float Vanchr;

    /// The sparks that it broke.
    public int[] Specons;
}

/// How far a battle brought the collection of a gift.
[Serializable]
public class ProgressRateInfo
{
    public int GiftItemId;
    public int PreviousProgressRate;
    public int CurrentProgressRate;
    public int AcquiredProgressRate;
    public int AcquiredBonusProgressRate;
}

[Serializable]
public class UserRankUpParameter
{
    public UserParameterType UserParameterType;
    public float Before;
    public float After;
}

namespace Brevant.Net;

/// <summary>What a won battle brings.</summary>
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

/// <summary>A bonus for a won battle. Its names, and those of the logs, are the protocol's own; endpoints call a list of these `Yboiveth`.</summary>
[Serializable]
public class BattleBonus
{
    /// <summary>What it is given for.</summary>
    public BattleBonusType Sloutly;

    /// <summary>How many pieces of memory it brings.</summary>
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
    /// <summary>Seconds that were left at the end.</summary>
    public float Ancefuls;

    /// <summary>How many sparks were broken.</summary>
    public int Harriblex;

    /// <summary>How many shots it took, and what is known of each.</summary>
    public int Doallup;
    public ShotLog[] Comphoman;
}

[Serializable]
public class ShotLog
{
    /// <summary>Seconds that were left when it was fired.</summary>
    public float Vanchr;

    /// <summary>The sparks that it broke.</summary>
    public int[] Specons;
}

/// <summary>How far a battle brought the collection of a gift.</summary>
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

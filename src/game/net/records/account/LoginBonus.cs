/*
 * Describes login bonuses: the rewards by day count, and where a user stands in them.
 */
namespace Brevant.Net;

[Serializable]
public class LoginBonus
{
    public int LoginBonusId;
    public string AssetName;
    public DateTime StartAt;
    public DateTime EndAt;
    public LoginBonusDayCountReward[] DayCountRewardList;
    public LoginBonusDayCountReward[] NextDayCountRewardList;
}

[Serializable]
[InTable("login_bonus", "LoginBonusId DayCount")]
public class LoginBonusDayCountReward
{
    /// <summary>
    /// Repeats the owner's id, so a row stays identifiable outside its LoginBonus.
    /// </summary>
    public int LoginBonusId;
    public int DayCount;
    public CommonItem[] RewardItems;
}

[Serializable]
public class UserLoginBonus
{
    public LoginBonus LoginBonus;
    public int TotalDay;
    public int RewardDayCount;
    /// <summary>
    /// Null when there is no next reward day.
    /// </summary>
    public int? NextRewardDayCount;
}

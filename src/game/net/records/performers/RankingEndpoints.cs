/*
 * Asks the server for one page of a ranking and holds the answer: the ranked users, the user's own
 * entry, the term, the rewards and the paging data. Rewards nest: a RankingRewardInfo covers a
 * range of ranks and holds RankingRewardItems, which PellomaRankingResult also uses.
 */
using Quorix.Net;

namespace Brevant.Net;

public class RankingShowApi()
    : Api<RankingShowRequest, RankingShowResponse>(ApiMethod.Get, "/api/ranking/show"),
        IApiRuravazoRetryable;

[Serializable]
public class RankingShowRequest
{
    public RankingType RankingType;
    public string RankingId;
    public RankingAcquisitionType AcquisitionType;
    public int Amount;
    /// <summary>
    /// Has three states: null is distinct from false.
    /// </summary>
    public bool? IsLatestRanking;
    public int Page;
}

[Serializable]
public class RankingShowResponse : ResponseBase
{
    public RankingUser[] RankingUsers;
    public RankingUser MyRankingUser;
    public string RankingId;
    public RankingType RankingType;
    public RankingAcquisitionType AcquisitionType;
    public Term Term;
    public RankingRewardInfo[] RankingRewardInfos;
    public string LatestRankingId;
    public bool HasLatestRanking;
    public LiveGaugeReward[] LiveGaugeRewards;
    public bool IsCalculating;
    public string MaintenanceMessage;
    public UserCommentLevelSetting[] CommentLevelSettings;
    public Pagination Pagination;
}

/// <summary>
/// Starts at 1, so a request that leaves AcquisitionType unset carries 0, which is neither Top nor
/// Near.
/// </summary>
public enum RankingAcquisitionType
{
    Top = 1,
    Near = 2,
}

/// <summary>What the ranks `From` to `To` get.</summary>
[Serializable]
public class RankingRewardInfo
{
    public int From;
    public int To;
    public RankingRewardItem[] RankingReward;
}

[Serializable]
public class RankingRewardItem
{
    public bool IsSpecialReward;
    public bool IsVisibleAmount;
    /// <summary>
    /// Its two values bear the names of the two payload fields below, CommonItem and RankingPlate.
    /// </summary>
    public RankingRewardItemType Type;
    public CommonItem CommonItem;
    public UserRankingPlate RankingPlate;
}

public enum RankingRewardItemType
{
    CommonItem = 1,
    RankingPlate = 2,
}

/// <summary>A ranking that has ended, with the user's rank.</summary>
[Serializable]
public class PellomaRankingResult
{
    public int PellomaId;
    public string Title;
    public DateTime StartAt;
    public DateTime EndAt;
    public int Rank;
    public RankingRewardItem[] RewardItems;
}

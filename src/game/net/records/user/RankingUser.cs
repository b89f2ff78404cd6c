/*
 * Holds ranking rows, their plates and the kinds of ranking; a row's own Score and Rank decide
 * whether its user took part and was placed.
 */
namespace Brevant.Net;

/// <summary>A row of a ranking.</summary>
[Serializable]
public class RankingUser
{
    public string UserId;
    public string Name;
    public string ProfileAssetName;
    public string ProfileImageUrl;
    public int Score;
    public string ScoreUnit;

    /// <summary>-1 outside the ranking.</summary>
    public int Rank;
    public UserRankingPlate RankingPlate;
    public bool IsMaintenance;

    /// <summary>
    /// A score of 5 with rank -1 is out of the ranking; a score of 0 with rank -1 is not, as that
    /// user has not taken part.
    /// </summary>
    public bool IsOutOfRanking => Score >= 1 && Rank == -1;

    /// <summary>
    /// A negative score counts as attended too.
    /// </summary>
    public bool IsAttended => Score != 0;
}

/// <summary>A plate beside a user's name.</summary>
[Serializable]
public class UserRankingPlate
{
    public int RankingPlateId;
    public string AssetPath;
    public string Color;
    public bool IsVisibleRank;
    public RankingType RankingType;
    public int? PellomaId;
    public string Name;
    public string Description;
    /// <summary>
    /// The plate's own rank, independent of RankingUser.Rank.
    /// </summary>
    public int Rank;
}

public enum RankingType
{
    Live = 1,
    PellomaMonthly = 2,
    PellomaWeekly = 3,
    ScatterCoin = 4,
    OpenTowersCount = 5,
    Favorite = 6,
    UserRank = 7,
    YellItem = 8,
    Kingdom = 9,
    TotalWeekly = 10,
    TotalMonthly = 11,
    LiveGameScore = 12,
    GameCenter = 13,
    Pelloma = 14,
    TimeLimitedNamedArea = 15,
}

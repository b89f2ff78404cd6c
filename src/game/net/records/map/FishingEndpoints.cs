/*
 * Reports the outcome of a fishing attempt through one of two POSTs, pull or fail. Both send the
 * position, depth, movements and the consumable item used, and both return a fresh
 * FishSpawnInfoList; pull also sends the altitude and shadow size and gets a FishingResult.
 */
using Quorix.Net;

namespace Brevant.Net;

public class FishingPullApi()
    : Api<FishingPullRequest, FishingPullResponse>(ApiMethod.Post, "/api/fishing/pull"),
        IApiRuravazoRetryable;

[Serializable]
public class FishingPullRequest
{
    public double CharacterLatitude;
    public double CharacterLongitude;
    public double Altitude;
    public double Depth;
    public UserMovement[] UserMovements;
    public PositionData[] PassedPositions;
    public string UserConsumableItemId;
    public FishShadowSize FishShadowSize;
}

[Serializable]
public class FishingPullResponse : ResponseBase
{
    public FishingResult FishingResult;
    public FishSpawnInfo[] FishSpawnInfoList;
}

public class FishingFailApi()
    : Api<FishingFailRequest, FishingFailResponse>(ApiMethod.Post, "/api/fishing/fail"),
        IApiRuravazoRetryable;

[Serializable]
public class FishingFailRequest
{
    public double CharacterLatitude;
    public double CharacterLongitude;
    public double Depth;
    public UserMovement[] UserMovements;
    public PositionData[] PassedPositions;
    public string UserConsumableItemId;
}

[Serializable]
public class FishingFailResponse : ResponseBase
{
    public FishSpawnInfo[] FishSpawnInfoList;
}

[Serializable]
public class FishSpawnInfo
{
    public FishShadowSize FishShadowSize;
    public int Amount;
}

/// <summary>
/// Starts at 1, so an unset FishShadowSize holds 0 and matches no size.
/// </summary>
public enum FishShadowSize
{
    Small = 1,
    Medium = 2,
    Large = 3,
}

[Serializable]
public class FishingResult
{
    public SpawnLocation SpawnLocation;
    public Enemy[] Enemies;
    public Treasure Treasure;
    public CommonItem[] TreasureDropItems;
    /// <summary>
    /// Kept apart from TreasureDropItems, so a screen that shows the whole contents of the treasure
    /// must read both arrays.
    /// </summary>
    public CommonItem[] TreasureUnacquiredDropItems;
    public string TreasureUniqueId;
}

/*
 * Defines the server calls of the Bingo game: the same five steps as Amida, plus drawing a card,
 * listing cards and claiming a bingo. A card ties to its round through `RoundSettingId`, which the
 * draw and claim requests send as well. Complete, claim and draw pass
 * `RequestDelayType.LiveNormal`; the rest use the default of `LiveGameApi`. Settings, cards and
 * their enums follow as plain data.
 */
using Quorix.Net;

namespace Brevant.Net;

public class AppLiveGameBingoPrepareApi()
    : LiveGameApi<AppLiveGameBingoPrepareRequest, AppLiveGameBingoPrepareResponse>(
        ApiMethod.Get,
        "/app-live-game/bingo/prepare"
    );

[Serializable]
public class AppLiveGameBingoPrepareRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameBingoPrepareResponse : ResponseBase;

public class AppLiveGameBingoStartApi()
    : LiveGameApi<AppLiveGameBingoStartRequest, AppLiveGameBingoStartResponse>(
        ApiMethod.Post,
        "/app-live-game/bingo/start"
    );

[Serializable]
public class AppLiveGameBingoStartRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameBingoStartResponse : ResponseBase;

public class AppLiveGameBingoCompleteApi()
    : LiveGameApi<AppLiveGameBingoCompleteRequest, AppLiveGameBingoCompleteResponse>(
        ApiMethod.Post,
        "/app-live-game/bingo/complete",
        RequestDelayType.LiveNormal
    );

/// <summary>
/// Uses the plain base without a score, unlike the Amida request for the same step.
/// </summary>
[Serializable]
public class AppLiveGameBingoCompleteRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameBingoCompleteResponse : ResponseBase;

public class AppLiveGameBingoEndApi()
    : LiveGameApi<AppLiveGameBingoEndRequest, AppLiveGameBingoEndResponse>(ApiMethod.Post, "/app-live-game/bingo/end");

[Serializable]
public class AppLiveGameBingoEndRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameBingoEndResponse : ResponseBase;

public class AppLiveGameBingoCleanUpApi()
    : LiveGameApi<AppLiveGameBingoCleanUpRequest, AppLiveGameBingoCleanUpResponse>(
        ApiMethod.Post,
        "/app-live-game/bingo/clean-up"
    );

[Serializable]
public class AppLiveGameBingoCleanUpRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameBingoCleanUpResponse : ResponseBase;

/// <summary>
/// A claim names the round and the number of draws but not the card itself, so the numbers of the
/// card aren't part of what is sent.
/// </summary>
public class AppLiveGameBingoBingoApi()
    : LiveGameApi<AppLiveGameBingoBingoRequest, AppLiveGameBingoBingoResponse>(
        ApiMethod.Post,
        "/app-live-game/bingo/bingo",
        RequestDelayType.LiveNormal
    );

[Serializable]
public class AppLiveGameBingoBingoRequest : LiveGameRequestBase
{
    public int RoundSettingId;

    /// <summary>How many numbers had been drawn.</summary>
    public int DrawCount;
}

[Serializable]
public class AppLiveGameBingoBingoResponse : ResponseBase
{
    /// <summary>
    /// Check for null as well as for an empty array before showing presents; the record sets no
    /// default.
    /// </summary>
    public CommonItem[] PresentItems;
}

public class AppLiveGameBingoCardListApi()
    : LiveGameApi<AppLiveGameBingoCardListRequest, AppLiveGameBingoCardListResponse>(
        ApiMethod.Get,
        "/app-live-game/bingo/card-list"
    );

[Serializable]
public class AppLiveGameBingoCardListRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameBingoCardListResponse : ResponseBase
{
    /// <summary>
    /// Cards carry their own `LiveId` and `RoundSettingId`, so filter by both instead of assuming
    /// that the list fits the current round.
    /// </summary>
    public LiveGameUserBingoCard[] UserBingoCardList;
}

public class AppLiveGameBingoDrawCardApi()
    : LiveGameApi<AppLiveGameBingoDrawCardRequest, AppLiveGameBingoDrawCardResponse>(
        ApiMethod.Post,
        "/app-live-game/bingo/draw-card",
        RequestDelayType.LiveNormal
    );

[Serializable]
public class AppLiveGameBingoDrawCardRequest : LiveGameRequestBase
{
    public int RoundSettingId;
}

[Serializable]
public class AppLiveGameBingoDrawCardResponse : ResponseBase
{
    public LiveGameUserBingoCard UserBingoCard;
    /// <summary>
    /// Comes with the drawn card; `LiveGamePrepare` has a field of the same name and type, so be
    /// clear which of them a change means.
    /// </summary>
    public int[] LiveShopCategoryList;
}

[Serializable]
public class LiveGameBingoRoundSetting
{
    public int RoundSettingId;
    /// <summary>
    /// Positions carry the meaning, as the array has no keys. Array indexes start at 0 but
    /// `BingoCardRank` at 1, so a rank can't be assumed to be its own index.
    /// </summary>
    public int[] RequiredPointForCardRank;
    public int MinDrawCount;
    public int MaxNumber;
}

[Serializable]
public class LiveGameUserBingoCard
{
    public int LiveId;
    /// <summary>
    /// Matches a card with the `LiveGameBingoRoundSetting` of the same id.
    /// </summary>
    public int RoundSettingId;
    public BingoCardRank Rank;

    /// <summary>In the order of the card.</summary>
    public int[] Numbers;
    public UserBingoCardStatus Status;
    public int[] ExtraHoles;
}

/// <summary>
/// Ranks rise from 1 to 5, so they can be compared by value; an unset rank is 0 and lies below
/// `Normal`.
/// </summary>
public enum BingoCardRank
{
    Normal = 1,
    Bronze = 2,
    Silver = 3,
    Gold = 4,
    Platinum = 5,
}

/// <summary>
/// The numbers don't follow the progress of a card: `Reach` is 2 but `Bingo` is 1. Compare by name,
/// never with less or greater. An unset status equals `None`.
/// </summary>
public enum UserBingoCardStatus
{
    None = 0,
    Bingo = 1,
    Reach = 2,
    NotBingo = 3,
}

/*
 * Defines the calls of the Kingdom game inside a live, where viewers play characters, buy them and
 * gain points. Start names a round and brings the characters on sale, those already bought and the
 * shop tabs, which other games return from prepare. While the round runs, separate calls add
 * points, buy a character and report its movement. Complete then sends the round's totals and
 * returns points and rank.
 */
using Quorix.Net;

namespace Brevant.Net;

public class AppLiveGameKingdomPrepareApi()
    : LiveGameApi<AppLiveGameKingdomPrepareRequest, AppLiveGameKingdomPrepareResponse>(
        ApiMethod.Get,
        "/app-live-game/kingdom/prepare"
    );

[Serializable]
public class AppLiveGameKingdomPrepareRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameKingdomPrepareResponse : ResponseBase;

public class AppLiveGameKingdomStartApi()
    : LiveGameApi<AppLiveGameKingdomStartRequest, AppLiveGameKingdomStartResponse>(
        ApiMethod.Post,
        "/app-live-game/kingdom/start"
    );

[Serializable]
public class AppLiveGameKingdomStartRequest : LiveGameRequestBase
{
    public int RoundSettingId;
}

[Serializable]
public class AppLiveGameKingdomStartResponse : ResponseBase
{
    /// <summary>
    /// The ids in BuyShopSettingIds refer to the ShopSettingId of characters, so compare by id and
    /// not by position in this array. ShouldSendTransition decides whether the client uses the
    /// send-transition call.
    /// </summary>
    public LiveGameKingdomShopSetting[] ShopSettings;

    /// <summary>The client reports where its character is.</summary>
    public bool ShouldSendTransition;

    /// <summary>The characters that the viewer has bought.</summary>
    public int[] BuyShopSettingIds;
    public int CurrentRankingPoint;
    public int[] LiveShopCategoryList;
}

public class AppLiveGameKingdomCompleteApi()
    : LiveGameApi<AppLiveGameKingdomCompleteRequest, AppLiveGameKingdomCompleteResponse>(
        ApiMethod.Post,
        "/app-live-game/kingdom/complete",
        RequestDelayType.LiveNormal
    );

/// <summary>
/// Built on the plain request base, not on LiveGameScoredRequest: this game sends counts in place
/// of a Result text. The answer likewise has its own shape, with a Rank and no win or lose status.
/// </summary>
[Serializable]
public class AppLiveGameKingdomCompleteRequest : LiveGameRequestBase
{
    public int RoundSettingId;
    public bool PlayedGame;
    public int CheeseNum;
    public LiveGameKingdomCompleteLog Log;
}

[Serializable]
public class AppLiveGameKingdomCompleteResponse : ResponseBase
{
    public LiveGameScoreBoard[] ScoreBoards;
    public int Point;
    public int TotalPoint;

    /// <summary>The viewer's.</summary>
    public int Rank;
}

public class AppLiveGameKingdomEndApi()
    : LiveGameApi<AppLiveGameKingdomEndRequest, AppLiveGameKingdomEndResponse>(
        ApiMethod.Post,
        "/app-live-game/kingdom/end"
    );

[Serializable]
public class AppLiveGameKingdomEndRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameKingdomEndResponse : ResponseBase;

public class AppLiveGameKingdomCleanUpApi()
    : LiveGameApi<AppLiveGameKingdomCleanUpRequest, AppLiveGameKingdomCleanUpResponse>(
        ApiMethod.Post,
        "/app-live-game/kingdom/clean-up"
    );

[Serializable]
public class AppLiveGameKingdomCleanUpRequest : LiveGameRequestBase;

[Serializable]
public class AppLiveGameKingdomCleanUpResponse : ResponseBase;

/// <summary>
/// Derives from Api directly, as do the buy and send-transition calls. They keep the retry and
/// rate-limit interfaces but do not declare IApiDelayable, so they give no delay type as
/// LiveGameApi does.
/// </summary>
public class AppLiveGameKingdomAddPointApi()
    : Api<AppLiveGameKingdomAddPointRequest, AppLiveGameKingdomAddPointResponse>(
        ApiMethod.Post,
        "/app-live-game/kingdom/add-point"
    ),
        IApiRuravazoRetryable,
        IApiRateLimitable;

[Serializable]
public class AppLiveGameKingdomAddPointRequest : LiveGameRequestBase
{
    public int Point;
    public int CheeseNum;
    public int ShopSettingId;
    public int RoundSettingId;
}

[Serializable]
public class AppLiveGameKingdomAddPointResponse : LiveGamePointResponse;

/// <summary>
/// Can be retried, so a repeat of the same purchase must keep its Token. With a new Token the
/// server would take it for another purchase.
/// </summary>
public class AppLiveGameKingdomBuyApi()
    : Api<AppLiveGameKingdomBuyRequest, AppLiveGameKingdomBuyResponse>(ApiMethod.Post, "/app-live-game/kingdom/buy"),
        IApiRuravazoRetryable,
        IApiRateLimitable;

[Serializable]
public class AppLiveGameKingdomBuyRequest : LiveGameRequestBase
{
    public int ShopSettingId;
    public int RoundSettingId;
    public int BeforeAmount;

    /// <summary>New for each purchase: the server knows a repeated one by it.</summary>
    public string Token;
}

[Serializable]
public class AppLiveGameKingdomBuyResponse : ResponseBase
{
    /// <summary>
    /// The answer carries a User, so the caller can take the viewer's state from it after paying.
    /// </summary>
    public User User;
}

public class AppLiveGameKingdomSendTransitionApi()
    : Api<AppLiveGameKingdomSendTransitionRequest, AppLiveGameKingdomSendTransitionResponse>(
        ApiMethod.Get,
        "/app-live-game/kingdom/send-transition"
    ),
        IApiRuravazoRetryable,
        IApiRateLimitable;

[Serializable]
public class AppLiveGameKingdomSendTransitionRequest : LiveGameRequestBase
{
    public int RoundSettingId;
    /// <summary>
    /// Says how to read the report: Move and Death share the single Transition number.
    /// </summary>
    public KingdomTransitionType Type;
    public int Transition;
}

[Serializable]
public class AppLiveGameKingdomSendTransitionResponse : ResponseBase;

[Serializable]
public class LiveGameKingdomRoundSetting
{
    public int RoundSettingId;
    public int Time;
    public LiveStage LiveStage;
}

/// <summary>
/// Shares RoundSettingId with LiveGameKingdomRoundSetting; match the two by that id to get the
/// characters for a round.
/// </summary>
[Serializable]
public class LiveGameKingdomExtraRoundSetting
{
    public int RoundSettingId;
    public LiveGameKingdomShopSetting[] ShopSettings;
}

/// <summary>A character that the viewer can play.</summary>
[Serializable]
public class LiveGameKingdomShopSetting
{
    public int ShopSettingId;
    public string Name;
    /// <summary>
    /// Price means nothing without this: 100 in Gold and 100 in Coin are different costs.
    /// </summary>
    public ShopPaymentType PaymentType;
    public int Price;
    public int InitialPrice;
}

[Serializable]
public class LiveGameKingdomCompleteLog
{
    public int CatchCount;
}

public enum KingdomTransitionType
{
    Move = 1,
    Death = 2,
}

/// <summary>
/// Splits a transition into Index and Amount, while the send request has one number, so the two
/// types cannot be swapped.
/// </summary>
[Serializable]
public class LiveGameKingdomTransition
{
    public KingdomTransitionType Type;
    public int Index;
    public int Amount;
}

/// <summary>
/// Values start at 1, so an unset payment type is 0 and is neither Gold nor Coin.
/// </summary>
public enum ShopPaymentType
{
    Gold = 1,
    Coin = 2,
}

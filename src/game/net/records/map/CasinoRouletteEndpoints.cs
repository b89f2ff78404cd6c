/*
 * Carries a roulette game over two calls: top fetches the wheel's numbers and the payout rates,
 * and start posts the bets and returns the number with a result for the bets.
 */
using Quorix.Net;

namespace Brevant.Net;

public class CasinoRouletteTopApi()
    : Api<CasinoRouletteTopRequest, CasinoRouletteTopResponse>(ApiMethod.Get, "/api/casino-roulette/top"),
        IApiRuravazoRetryable;

[Serializable]
public class CasinoRouletteTopRequest;

[Serializable]
public class CasinoRouletteTopResponse : ResponseBase
{
    public CasinoRouletteNumberInfo[] NumberInfos;
    public CasinoRoulettePayoutRate[] PayoutRates;
}

public class CasinoRouletteStartApi()
    : Api<CasinoRouletteStartRequest, CasinoRouletteStartResponse>(ApiMethod.Post, "/api/casino-roulette/start"),
        IApiRuravazoRetryable;

[Serializable]
public class CasinoRouletteStartRequest
{
    public CasinoRouletteBet[] Bets;
}

[Serializable]
public class CasinoRouletteStartResponse : ResponseBase
{
    public CasinoRouletteBetResult[] BetResults;
    public int RouletteNumber;
}

[Serializable]
public class CasinoRouletteBet
{
    public CasinoRouletteBetType BetType;
    public int BetAmount;
    public int[] BetNumbers;
}

[Serializable]
public class CasinoRouletteBetResult
{
    public CasinoRouletteBet Bet;
    public float PayoutRate;

    /// <summary>
    /// Worked out on each read, rounding a fraction up: a rate of 2.5 on a bet of 3 gives 7.5, so
    /// 8. Bet must be set, or the read throws.
    /// </summary>
    public int Earned => (int)MathF.Ceiling(PayoutRate * Bet.BetAmount);
}

public enum CasinoRouletteBetType
{
    Inside = 1,
    Even = 2,
    Odd = 3,
    Red = 4,
    Black = 5,
}

[Serializable]
public class CasinoRouletteNumberInfo
{
    public int Number;
    public CasinoRouletteNumberColor Color;
}

/// <summary>
/// Not interchangeable with CasinoRouletteBetType: Red is 1 here and 4 there, so a cast would turn
/// Red into Inside.
/// </summary>
public enum CasinoRouletteNumberColor
{
    Red = 1,
    Black = 2,
    Green = 3,
}

[Serializable]
public class CasinoRoulettePayoutRate
{
    public int BetNumbersAmount;
    public float PayoutRate;
}

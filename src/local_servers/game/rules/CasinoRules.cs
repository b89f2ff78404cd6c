/*
 * Runs a roulette with the numbers 0 to 18: one handler describes the table, the other plays a
 * round. Spin checks all bets, takes the stakes, draws a place on the wheel, and pays the bets
 * that cover its number. Covered turns a bet into its numbers, and their count is the key into
 * Pays, so an impossible field, which covers none, is refused by the same lookup that finds the
 * rate. Wheel, Numbers and Pays are shared by all rounds and must not be changed by one.
 */
using Brevant.Net;
using Country;

namespace LocalServers.Game;

/// <summary>The roulette: the ball falls here, and here the chips are counted.</summary>
static class CasinoRules
{
    /// <summary>The numbers round the wheel: red and black take turns, and high ones lie beside low ones.</summary>
    static readonly int[] Wheel = [0, 13, 4, 17, 8, 11, 2, 15, 6, 9, 18, 1, 14, 5, 10, 7, 16, 3, 12];

    /// <summary>What a bet pays, by how many numbers it covers. A little less than fair, so that the hall can pay its lamps.</summary>
    static readonly Dictionary<int, int> Pays = new()
    {
        [1] = 18,
        [2] = 9,
        [3] = 6,
        [4] = 4,
        [6] = 3,
        [9] = 2,
    };

    /// <summary>In the order of the wheel.</summary>
    internal static readonly CasinoRouletteNumberInfo[] Numbers =
    [
        .. Wheel.Select(
            (number, i) =>
                new CasinoRouletteNumberInfo
                {
                    Number = number,
                    Color =
                        number == 0 ? CasinoRouletteNumberColor.Green
                        : i % 2 == 1 ? CasinoRouletteNumberColor.Red
                        : CasinoRouletteNumberColor.Black,
                }
        ),
    ];

    public static void AddTo(Rules rules)
    {
        rules.Add<CasinoRouletteTopRequest, CasinoRouletteTopResponse>(
            (_, _, answer) =>
            {
                // Hands out the shared array itself, not a copy.
                answer.NumberInfos = Numbers;
                answer.PayoutRates =
                [
                    .. Pays.Select(pay => new CasinoRoulettePayoutRate
                    {
                        BetNumbersAmount = pay.Key,
                        PayoutRate = pay.Value,
                    }),
                ];
            }
        );
        rules.Add<CasinoRouletteStartRequest, CasinoRouletteStartResponse>(Spin);
    }

    static void Spin(Call call, CasinoRouletteStartRequest request, CasinoRouletteStartResponse answer)
    {
        // A missing list is treated as a round without bets.
        var bets = request.Bets ?? [];
        // All bets are checked before any chip is taken, so one bad bet refuses the whole round.
        // An unknown field covers 0 numbers, which Pays doesn't list.
        if (Array.Exists(bets, bet => bet.BetAmount < 1 || !Pays.ContainsKey(Covered(bet).Length)))
            throw new Refusal(ErrorType.Notification, "そこには、置けません。");
        var placed = bets.Sum(bet => bet.BetAmount);
        // The stakes are paid before the draw, for winning and losing bets alike.
        call.PayItem(CommonItem.CASINO_SHIP_ITEM_ID, placed);
        // Draws an index on the wheel, not the number itself: index 1 gives 13, index 2 gives 4.
        var drawn = Numbers[new Dice((uint)call.Now.Ticks).Next(Numbers.Length)];
        answer.RouletteNumber = drawn.Number;
        answer.BetResults =
        [
            .. from bet in bets
            let numbers = Covered(bet)
            where numbers.Contains(drawn.Number)
            select new CasinoRouletteBetResult { Bet = bet, PayoutRate = Pays[numbers.Length] },
        ];
        // Each winning bet is rounded up by itself. The rate includes the stake: 10 chips on red
        // cover 9 numbers, pay 2 and bring back 20, a gain of 10.
        var won = answer.BetResults.Sum(result => (int)MathF.Ceiling(result.PayoutRate * result.Bet.BetAmount));
        if (won == 0)
            return;
        call.Give(CommonItem.Of(CommonItemType.Item, CommonItem.CASINO_SHIP_ITEM_ID, won));
        // Counts the gain of the round, not the payout, and never less than 0: with 30 placed and
        // 20 won the record stays as it is.
        GameRecords.Count(call, record => record.TotalAcquireChipAmountByBetting += Math.Max(0, won - placed));
    }

    /// <summary>The numbers that a bet covers; none for a field that the table hasn't.</summary>
    static int[] Covered(CasinoRouletteBet bet) =>
        bet.BetType switch
        {
            CasinoRouletteBetType.Inside => IsField(bet.BetNumbers ?? []) ? bet.BetNumbers! : [],
            CasinoRouletteBetType.Even => Of(info => info.Number > 0 && info.Number % 2 == 0),
            CasinoRouletteBetType.Odd => Of(info => info.Number % 2 == 1),
            CasinoRouletteBetType.Red => Of(info => info.Color == CasinoRouletteNumberColor.Red),
            CasinoRouletteBetType.Black => Of(info => info.Color == CasinoRouletteNumberColor.Black),
            _ => [],
        };

    /// <summary>
    /// Reads colours and numbers from Numbers, so the bets follow the wheel. Even, Odd, Red and
    /// Black cover 9 numbers each and pay 2; 0 belongs to none of them.
    /// </summary>
    static int[] Of(Func<CasinoRouletteNumberInfo, bool> isMeant) =>
        [.. Numbers.Where(isMeant).Select(info => info.Number)];

    /// <summary>
    /// The order of the numbers doesn't matter: 4 and 1 match a spot with 1 and 4. Equal length
    /// together with containment keeps out a field with additional numbers.
    /// </summary>
    static bool IsField(int[] numbers) =>
        RouletteTable.Spots.Any(spot => spot.Numbers.Length == numbers.Length && spot.Numbers.All(numbers.Contains));
}

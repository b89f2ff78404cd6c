using Brevant.Net;

/// <summary>The chips on the table, and their form for the server: one bet for each spot.</summary>
public class RouletteBets
{
    readonly Dictionary<RouletteSpot, int> m_Chips = [];

    public int Total => m_Chips.Values.Sum();
    public bool IsEmpty => m_Chips.Count == 0;

    /// <summary>All numbers that are covered by a bet.</summary>
    public IReadOnlyCollection<int> Numbers => m_Chips.Keys.SelectMany(spot => spot.Numbers).ToHashSet();

    public void Add(RouletteSpot spot, int amount) => m_Chips[spot] = m_Chips.GetValueOrDefault(spot) + amount;

    public void Clear() => m_Chips.Clear();

    public CasinoRouletteBet[] ToRequest() => [.. m_Chips.Select(chips => Bet(chips.Key, chips.Value))];

    static CasinoRouletteBet Bet(RouletteSpot spot, int amount)
    {
        var type = TypeOf(spot);
        return new()
        {
            BetType = type,
            BetAmount = amount,
            BetNumbers = type == CasinoRouletteBetType.Inside ? spot.Numbers : null!,
        };
    }

    static CasinoRouletteBetType TypeOf(RouletteSpot spot) =>
        (spot.BetType, spot.BetIndex) switch
        {
            (MapMiniGameCasinoBetType.RedBlackBet, 0) => CasinoRouletteBetType.Red,
            (MapMiniGameCasinoBetType.RedBlackBet, _) => CasinoRouletteBetType.Black,
            (MapMiniGameCasinoBetType.OddEvenBet, 0) => CasinoRouletteBetType.Odd,
            (MapMiniGameCasinoBetType.OddEvenBet, _) => CasinoRouletteBetType.Even,
            _ => CasinoRouletteBetType.Inside,
        };

    /// <summary>True when the server's bet is the one on this spot.</summary>
    public static bool IsSame(RouletteSpot spot, CasinoRouletteBet bet) =>
        TypeOf(spot) == bet.BetType
        && (bet.BetType != CasinoRouletteBetType.Inside || spot.Numbers.ToHashSet().SetEquals(bet.BetNumbers));
}

/// <summary>The kinds of bets. Where the areas of several overlap, the one with the highest number wins.</summary>
public enum MapMiniGameCasinoBetType
{
    StraightUp = 0,
    SplitBet = 1,
    CornerBet = 2,
    StreetBet = 3,
    FourNumbersBet = 4,
    HalfDozenBet = 5,
    HighLowBet = 6,
    RedBlackBet = 7,
    OddEvenBet = 8,
}

/// <summary>A place for chips. Its area is in units of the table, from its upper left corner. `BetIndex` tells apart the two sides of a bet on colour, parity, or high and low.</summary>
public record RouletteSpot(MapMiniGameCasinoBetType BetType, int[] Numbers, int BetIndex, Rect Area)
{
    public Vector2 Middle => Area.Center;
}

/// <summary>The layout of the table: 0 at the left, three rows of six numbers, and below them the fields for many numbers.</summary>
public static class RouletteTable
{
    public const int Columns = 6,
        Rows = 3;
    public const float Width = 100,
        Height = 84,
        Left = 90,
        FieldHeight = 72;

    /// <summary>A chip within half of this distance from a line between numbers bets on both sides of it.</summary>
    const float Border = 30;

    public static readonly IReadOnlyList<RouletteSpot> Spots = [.. All()];

    /// <summary>The number of a cell; the lowest row has the smallest ones.</summary>
    public static int NumberAt(int column, int row) => column * Rows + Rows - row;

    static IEnumerable<RouletteSpot> All()
    {
        yield return Spot(MapMiniGameCasinoBetType.StraightUp, 0, new(0, 0, Left, Rows * Height), 0);
        for (var column = 0; column < Columns; column++)
        {
            var (x, right) = (Left + column * Width, column + 1 < Columns);
            var street = new[] { NumberAt(column, 0), NumberAt(column, 1), NumberAt(column, 2) };
            var foot = Rows * Height - Border / 2;
            for (var row = 0; row < Rows; row++)
            {
                var (y, below, number) = (row * Height, row + 1 < Rows, NumberAt(column, row));
                yield return Spot(MapMiniGameCasinoBetType.StraightUp, 0, new(x, y, Width, Height), number);
                if (column == 0)
                    yield return Spot(
                        MapMiniGameCasinoBetType.SplitBet,
                        0,
                        new(x - Border / 2, y, Border, Height),
                        0,
                        number
                    );
                if (right)
                    yield return Spot(
                        MapMiniGameCasinoBetType.SplitBet,
                        0,
                        new(x + Width - Border / 2, y, Border, Height),
                        number,
                        NumberAt(column + 1, row)
                    );
                if (below)
                    yield return Spot(
                        MapMiniGameCasinoBetType.SplitBet,
                        0,
                        new(x, y + Height - Border / 2, Width, Border),
                        number,
                        NumberAt(column, row + 1)
                    );
                if (right && below)
                    yield return Spot(
                        MapMiniGameCasinoBetType.CornerBet,
                        0,
                        new(x + Width - Border / 2, y + Height - Border / 2, Border, Border),
                        number,
                        NumberAt(column + 1, row),
                        NumberAt(column, row + 1),
                        NumberAt(column + 1, row + 1)
                    );
            }
            if (column == 0)
                yield return Spot(
                    MapMiniGameCasinoBetType.FourNumbersBet,
                    0,
                    new(x - Border / 2, foot, Border, Border),
                    [0, .. street]
                );
            yield return Spot(MapMiniGameCasinoBetType.StreetBet, 0, new(x, foot, Width, Border), street);
            if (right)
                yield return Spot(
                    MapMiniGameCasinoBetType.HalfDozenBet,
                    0,
                    new(x + Width - Border / 2, foot, Border, Border),
                    [.. street, NumberAt(column + 1, 0), NumberAt(column + 1, 1), NumberAt(column + 1, 2)]
                );
        }
        for (var side = 0; side < 2; side++)
        {
            yield return Field(MapMiniGameCasinoBetType.HighLowBet, side, side * 5, Enumerable.Range(1 + side * 9, 9));
            yield return Field(MapMiniGameCasinoBetType.RedBlackBet, side, 2 + side, []);
            yield return Field(
                MapMiniGameCasinoBetType.OddEvenBet,
                side,
                side == 0 ? 1 : 4,
                Enumerable.Range(0, 9).Select(i => 1 + side + i * 2)
            );
        }
    }

    static RouletteSpot Spot(MapMiniGameCasinoBetType type, int index, Rect area, params int[] numbers) =>
        new(type, numbers, index, area);

    static RouletteSpot Field(MapMiniGameCasinoBetType type, int side, int place, IEnumerable<int> numbers) =>
        new(type, [.. numbers], side, new(Left + place * Width, Rows * Height + Border, Width, FieldHeight));

    /// <summary>The spot under this point; null outside of the table.</summary>
    public static RouletteSpot? Find(Vector2 place) =>
        Spots.Where(spot => spot.Area.Contains(place)).MaxBy(spot => spot.BetType);
}

namespace Brevant.Live.Service;

/// <summary>Checks a card's lines against the drawn numbers.</summary>
public static class BingoLines
{
    /// <summary>The cells of every column, row and diagonal.</summary>
    public static int[][] CreateBingoLine(int size)
    {
        int[] Line(Func<int, int> cell) => [.. Enumerable.Range(0, size).Select(cell)];
        return
        [
            .. Enumerable.Range(0, size).Select(column => Line(k => column + size * k)),
            .. Enumerable.Range(0, size).Select(row => Line(k => k + row * size)),
            Line(k => k * (size + 1)),
            Line(k => k + size * (size - 1 - k)),
        ];
    }
}

/// <summary>Makes a card from what the server sends: sixteen numbers, then the second numbers of the cells with an extra hole.</summary>
public static class BingoCardCreator
{
    public const int MaxCellCount = 16;

    public static BingoCard Create(byte[] numbers, int[] extraHoles)
    {
        var extra = new byte[MaxCellCount];
        foreach (var hole in extraHoles)
            extra[hole] = numbers[hole + MaxCellCount];
        var card = new BingoCard { Numbers = numbers[..MaxCellCount], ExtraNumbers1 = extra };
        card.CreateBingoLine();
        return card;
    }
}

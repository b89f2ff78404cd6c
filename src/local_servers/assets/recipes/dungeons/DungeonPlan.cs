using System.Globalization;

namespace LocalServers.Assets.Recipes;

/// <summary>
/// How a dungeon is laid out, as a drawing of its places. North is up, and the robot comes in looking there.
/// Blanks are walls; . the way and , the ground beside it; w what can't be walked on, = a bridge over it, b something large, o trees that step aside;
/// T a stone table, H a house and B a bakery, which have # beside them where they are wide;
/// S start, X way out, Q and R the bosses, e enemies, i things, t treasures, P story, A altar.
/// </summary>
sealed class DungeonPlan(params string[] rows)
{
    /// <summary>World units of a place.</summary>
    public const int Side = 4;

    const string Free = ".,=SXQReitPAo",
        Open = ".,=SPi";

    static readonly (int Row, int Column)[] Steps = [(-1, 0), (0, 1), (1, 0), (0, -1)];

    public int Width { get; } = rows.Max(row => row.Length);
    public int Depth => rows.Length;

    public char this[int row, int column] =>
        row >= 0 && row < rows.Length && column >= 0 && column < rows[row].Length ? rows[row][column] : ' ';

    /// <summary>All places of the plan and one beyond its edge. Of walls it has only those that somebody can see.</summary>
    public IEnumerable<(int Row, int Column, char Mark)> Places() =>
        from row in Enumerable.Range(-1, Depth + 2)
        from column in Enumerable.Range(-1, Width + 2)
        let mark = this[row, column]
        where mark != ' ' || IsSeen(row, column)
        select (row, column, mark);

    bool IsSeen(int row, int column)
    {
        for (var y = row - 1; y <= row + 1; y++)
        for (var x = column - 1; x <= column + 1; x++)
            if (this[y, x] != ' ')
                return true;
        return false;
    }

    public IEnumerable<(int Row, int Column)> All(char mark) =>
        Places().Where(place => place.Mark == mark).Select(place => (place.Row, place.Column));

    /// <summary>The place that is farthest from all that stands in the way.</summary>
    public (int Row, int Column) Roomiest =>
        All('.')
            .Concat(All(','))
            .MaxBy(place =>
                Places()
                    .Where(other => !Open.Contains(other.Mark))
                    .Min(other =>
                        (other.Row - place.Row, other.Column - place.Column) is var (down, right)
                            ? down * down + right * right
                            : 0
                    )
            );

    /// <summary>Whether the way runs from west to east here.</summary>
    public bool IsAcross(int row, int column)
    {
        int along = IsWay(row - 1, column) + IsWay(row + 1, column),
            across = IsWay(row, column - 1) + IsWay(row, column + 1);
        return across > along;
    }

    int IsWay(int row, int column) => this[row, column] is '.' or '=' or 'S' ? 1 : 0;

    /// <summary>Places that can't be reached from the start.</summary>
    public IEnumerable<(int Row, int Column)> Lost()
    {
        var reached = new HashSet<(int, int)>(All('S'));
        var left = new Queue<(int Row, int Column)>(reached);
        while (left.TryDequeue(out var at))
            foreach (var (down, right) in Steps)
                if (
                    Free.Contains(this[at.Row + down, at.Column + right])
                    && reached.Add((at.Row + down, at.Column + right))
                )
                    left.Enqueue((at.Row + down, at.Column + right));
        return Places()
            .Where(place => Free.Contains(place.Mark) && !reached.Contains((place.Row, place.Column)))
            .Select(place => (place.Row, place.Column));
    }

    public string At(int row, int column) =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"{(column - (Width - 1) / 2f) * Side} 0 {((Depth - 1) / 2f - row) * Side}"
        );
}

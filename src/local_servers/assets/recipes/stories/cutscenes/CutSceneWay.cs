using System.Globalization;

namespace LocalServers.Assets.Recipes.Stories.CutScenes;

/// <summary>Where somebody or something is, in metres to the left, up and forward as people see it who look to the camera, and how far it is turned to the left.</summary>
readonly record struct CutSceneStand(Vector3 Place, float Size = 1, float Turn = 0, bool IsThere = false)
{
    /// <summary>How far many of a kind stand round the middle: in a circle, or all over.</summary>
    public float Ring { get; init; }
    public float Field { get; init; }

    /// <summary>The height of the present hop.</summary>
    public float Hop { get; init; }

    /// <summary>The scene's x runs to the right of who looks to the camera.</summary>
    public Vector3 InScene => new(-Place.X, Place.Y + Hop, Place.Z);
}

/// <summary>
/// How somebody or something goes about in a cut-scene, in the words of its column: `walks 1 2 grows 3`. They last as long as their row, and what they have brought about stays.
/// With a new place, all are on their marks again.
/// </summary>
sealed class CutSceneWay
{
    readonly record struct Step(float From, float Until, string Word, float[] Numbers, string Whom);

    /// <summary>The words, with how many numbers may follow them.</summary>
    static readonly Dictionary<string, int[]> Words = new()
    {
        ["stands"] = [0, 2, 3],
        ["gone"] = [0],
        ["walks"] = [2],
        ["drifts"] = [2],
        ["flies"] = [2],
        ["rises"] = [1],
        ["grows"] = [1],
        ["turns"] = [1],
        ["spins"] = [1],
        ["hops"] = [1],
        ["ring"] = [1],
        ["field"] = [1],
    };

    /// <summary>Names what somebody can do instead.</summary>
    public static FormatException Unable(string who, string word, IEnumerable<string> known) =>
        new($"where {who} can't do {word}, only {string.Join(' ', Words.Keys.Concat(known))}");

    const float HopHeight = .22f,
        Stride = .55f,
        /// <summary>Of many things, the last one begins after this share of the time.</summary>
        Straggle = .45f;

    readonly CutSceneStand mark;
    readonly List<Step> steps = [];

    /// <summary>`mark` is "left forward", and for things their size and height.</summary>
    public CutSceneWay(string mark, float size)
    {
        var numbers = mark.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Number).ToArray();
        if (numbers.Length is 1 or > 4)
            throw new FormatException("where \"left forward size height\" belongs");
        float At(int i, float otherwise) => i < numbers.Length ? numbers[i] : otherwise;
        this.mark = new(new(At(0, 0), At(3, 0), At(1, 0)), At(2, size));
    }

    CutSceneWay(CutSceneStand mark) => this.mark = mark;

    static float Number(string word) =>
        float.TryParse(word, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new FormatException($"where {word} is no number");

    /// <summary>Takes over the words of a row that say where it goes, and returns all others.</summary>
    public string[] Add(float from, float until, string cell, bool isNewPlace)
    {
        if (isNewPlace)
            steps.Add(new(from, until, "", [], ""));
        List<string> others = [];
        var words = new Queue<string>(cell.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        while (words.TryDequeue(out var word))
        {
            if (!Words.TryGetValue(word, out var counts))
            {
                others.Add(word);
                // whom somebody looks at, or what he holds
                if (word is "look" or "holds")
                    others.Add(
                        words.TryDequeue(out var what) ? what : throw new FormatException($"where {word} has nothing")
                    );
                continue;
            }
            var whom = "";
            List<float> numbers = [];
            while (
                numbers.Count < counts[^1]
                && words.TryPeek(out var next)
                && float.TryParse(next, CultureInfo.InvariantCulture, out var number)
            )
            {
                numbers.Add(number);
                words.Dequeue();
            }
            if (word == "turns" && numbers.Count == 0 && words.TryDequeue(out var name))
                whom = name;
            else if (!counts.Contains(numbers.Count))
                throw new FormatException($"where {word} needs {string.Join(" or ", counts)} numbers");
            steps.Add(new(from, until, word, [.. numbers], whom));
        }
        return [.. others];
    }

    /// <summary>The same way for who begins to look at it at this second.</summary>
    public CutSceneWay From(float start)
    {
        var later = new CutSceneWay(mark);
        later.steps.AddRange(steps.Select(step => step with { From = step.From - start, Until = step.Until - start }));
        return later;
    }

    /// <summary>Everybody to whom somebody turns.</summary>
    public IEnumerable<string> Named => steps.Select(step => step.Whom).Where(name => name != "");

    public bool HasWords(CutSceneRow row) => In(row).Any(step => step.Word != "");

    public bool Walks(CutSceneRow row) => In(row).Any(step => step.Word == "walks");

    /// <summary>Somebody is suddenly somewhere else, as only films can do it.</summary>
    public bool IsPut(CutSceneRow row) => In(row).Any(step => step is { Word: "stands", Numbers.Length: > 0 });

    IEnumerable<Step> In(CutSceneRow row) => steps.Where(step => step.From == row.At);

    /// <summary>Where the feet of a row lead or turn: `go` or `turn`, and a place.</summary>
    public IEnumerable<(string Word, Vector3 Place)> Steps(CutSceneRow row, Func<string, float, Vector3> find)
    {
        const float faraway = 50;
        foreach (var step in In(row))
            if (step.Word == "walks")
                yield return ("go", new(step.Numbers[0], 0, step.Numbers[1]));
            else if (step is { Word: "turns", Whom: not "" })
                yield return ("turn", find(step.Whom, step.Until));
            else if (step.Word == "turns")
            {
                var angle = step.Numbers[0] * MathF.PI / 180;
                yield return ("turn", At(row.At).Place + new Vector3(MathF.Sin(angle), 0, MathF.Cos(angle)) * faraway);
            }
    }

    /// <summary>Where it stands at a moment.</summary>
    /// <param name="find">Finds others, to turn to them. Without it nothing turns, but for its way.</param>
    /// <param name="late">From 0 to 1: how late this one of many begins.</param>
    /// <param name="stepsToo">False for whoever walks and turns on his own feet, from where he was put.</param>
    public CutSceneStand At(float time, Func<string, float, Vector3>? find = null, float late = 0, bool stepsToo = true)
    {
        var stand = mark;
        foreach (var step in steps)
        {
            if (step.From > time + .0001f)
                break;
            var share = (time - step.From) / (step.Until - step.From);
            share = Math.Clamp((share - late * Straggle) / (1 - late * Straggle), 0, 1);
            if (step.Word == "")
                stand = mark;
            else if (stepsToo || step.Word is not ("walks" or "turns"))
                stand = Do(step, stand with { IsThere = true }, share, find);
        }
        return stand;
    }

    static CutSceneStand Do(Step step, CutSceneStand last, float share, Func<string, float, Vector3>? find)
    {
        var (numbers, eased) = (step.Numbers, share * share * (3 - 2 * share));
        var goal = numbers.Length > 1 ? new Vector3(numbers[0], last.Place.Y, numbers[1]) : last.Place;
        var way = goal - last.Place;
        switch (step.Word)
        {
            case "stands":
                return last with { Place = goal, Turn = numbers.Length > 2 ? numbers[2] : last.Turn };
            case "gone":
                return last with { IsThere = false };
            case "walks":
                var hops = MathF.Max(1, MathF.Round(way.Length() / (Stride * last.Size)));
                return last with
                {
                    Place = last.Place + way * share,
                    Turn = Towards(last.Turn, AngleOf(way), MathF.Min(1, share * 6)),
                    Hop = HopHeight * last.Size * MathF.Abs(MathF.Sin(MathF.PI * hops * share)),
                };
            case "drifts":
                return last with { Place = last.Place + way * eased };
            case "flies":
                return last with { Place = last.Place + way * share, Hop = way.Length() * share * (1 - share) };
            case "rises":
                return last with { Place = last.Place with { Y = float.Lerp(last.Place.Y, numbers[0], eased) } };
            case "grows":
                // It swells in gusts.
                var gusts = 1 + .05f * MathF.Sin(share * 26) * (1 - share) * share;
                return last with { Size = last.Size * MathF.Pow(numbers[0] / last.Size, eased) * gusts };
            case "turns" when step.Whom != "":
                return find is null
                    ? last
                    : last with
                    {
                        Turn = Towards(last.Turn, AngleOf(find(step.Whom, step.Until) - last.Place), eased),
                    };
            case "turns":
                return last with { Turn = Towards(last.Turn, numbers[0], eased) };
            case "spins":
                return last with { Turn = last.Turn + 360 * numbers[0] * share };
            case "hops":
                return last with
                {
                    Hop = 2 * HopHeight * last.Size * MathF.Abs(MathF.Sin(MathF.PI * numbers[0] * share)),
                };
            case "ring":
                return last with { Ring = float.Lerp(last.Ring, numbers[0], eased), Field = last.Field * (1 - eased) };
            default:
                return last with { Field = float.Lerp(last.Field, numbers[0], eased), Ring = last.Ring * (1 - eased) };
        }
    }

    /// <summary>How far to the left this way leads.</summary>
    public static float AngleOf(Vector3 way) => MathF.Atan2(way.X, way.Z) * 180 / MathF.PI;

    static float Towards(float from, float to, float share) => from + MathF.IEEERemainder(to - from, 360) * share;
}

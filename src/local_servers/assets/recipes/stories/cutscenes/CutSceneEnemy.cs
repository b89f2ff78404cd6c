/*
 * Works out where an enemy of a cut-scene stands, how big it is and which clip it plays. Read
 * joins each known enemy's column with the seconds of the scene's rows, which gives its acts in
 * order. Motions yields a clip for each act, while At replays the acts from the mark up to the
 * asked time and keeps nothing between calls, so times may be asked in any order.
 */
using System.Globalization;
using LocalServers.Tables;

namespace LocalServers.Assets.Recipes.Stories.CutScenes;

/// <summary>An enemy that plays in a cut-scene, with a column of its own. Its mark is left, forward and size; `grows 6`, `walks 1 2`, `rises 3` last as long as their row.</summary>
sealed class CutSceneEnemy(string name, int kind, float[] mark, (float From, float Until, string Words)[] acts)
{
    const float Feet = .5f,
        Hop = .22f;

    public string Name => name;
    public string Model => $"Map/Enemy/Kinds/{kind:D3}";
    public string Object => $"Enemy{kind}";

    /// <summary>Clips of its own, by the words of the table.</summary>
    static readonly Dictionary<string, string> Clips = new()
    {
        ["starts"] = "Encount",
        ["loosens"] = "Death",
        ["shakes"] = "Damage",
    };

    /// <summary>
    /// Rows and table are matched by index, so the rows must follow the table from its first row
    /// after the marks are taken out.
    /// </summary>
    public static CutSceneEnemy[] Read(CsvTable table, IReadOnlyDictionary<string, int> kinds, CutSceneRow[] rows)
    {
        var marks = table.Rows.FirstOrDefault(row => row["at"] == "marks");
        CsvRow[] written = [.. table.Rows.Where(row => row["at"] != "marks")];
        return
        [
            .. kinds
                .Where(kind => table.Has(kind.Key))
                .Select(kind => new CutSceneEnemy(
                    kind.Key,
                    kind.Value,
                    Numbers(marks?[kind.Key] ?? "0 0 1"),
                    [.. rows.Select((row, i) => (row.At, row.Until, written[i][kind.Key]))]
                )),
        ];
    }

    static float[] Numbers(string text) =>
        [.. text.Split(' ').Select(number => float.Parse(number, CultureInfo.InvariantCulture))];

    public IEnumerable<(float From, float Until, string Clip)> Motions()
    {
        // The first word that has a clip decides, otherwise it is Idle: `grows 6 shakes` gives
        // kind 7 `Map/Enemy/Kinds/007:Damage`.
        foreach (var (from, until, words) in acts)
            yield return (
                from,
                until,
                $"{Model}:{words.Split(' ').Select(Clips.GetValueOrDefault).FirstOrDefault(clip => clip is not null) ?? "Idle"}"
            );
    }

    public CutSceneThings.Pose At(float time)
    {
        var place = new Vector3(-mark[0], 0, mark[1]);
        var (size, yaw, hop) = (mark[2], 0f, 0f);
        var isThere = false;
        foreach (var (from, until, text) in acts)
        {
            // Acts must be in order of time, as the first later one ends the replay. The small
            // margin lets an act count at its very start in spite of rounding.
            if (from > time + .0001f)
                break;
            if (text == "gone")
                isThere = false;
            // An empty cell leaves the enemy as it was, there or away; other words than `gone`
            // bring it back.
            if (text is "" or "gone")
                continue;
            isThere = true;
            var share = Math.Clamp((time - from) / (until - from), 0, 1);
            var words = text.Split(' ');
            float Number(int i) => float.Parse(words[i], CultureInfo.InvariantCulture);
            hop = 0;
            for (var i = 0; i < words.Length; i++)
                switch (words[i])
                {
                    case "grows":
                        var swelling = share * share * (3 - 2 * share);
                        // Grows by ratio: halfway from 1 to 4 it is 2, apart from a wobble that
                        // fades to nothing, so the end size is met.
                        size *=
                            MathF.Pow(Number(i + 1) / size, swelling)
                            * (1 + .05f * MathF.Sin(share * 26) * (1 - share));
                        break;
                    case "rises":
                        place.Y += (Number(i + 1) - place.Y) * share * share * (3 - 2 * share);
                        break;
                    case "walks":
                        // The table counts to the left, which is -x here, as for the mark.
                        var goal = new Vector3(-Number(i + 1), place.Y, Number(i + 2));
                        var way = goal - place;
                        yaw = MathF.Atan2(way.X, way.Z) * 180 / MathF.PI;
                        place += way * share;
                        // Hops only under way, higher when bigger; the kind shifts the beat.
                        hop = share is > 0 and < 1 ? Hop * size * MathF.Abs(MathF.Sin(time * 6 + kind)) : 0;
                        break;
                    case "drifts":
                        place +=
                            (new Vector3(-Number(i + 1), place.Y, Number(i + 2)) - place)
                            * share
                            * share
                            * (3 - 2 * share);
                        break;
                    case "turns":
                        yaw = Number(i + 1);
                        break;
                }
        }
        // Lifted by half its size, so that it grows up from its place and not into the ground.
        // Size 0 hides an absent enemy.
        return new(place + new Vector3(0, Feet * size + hop, 0), new(0, yaw, 0), isThere ? size : 0);
    }
}

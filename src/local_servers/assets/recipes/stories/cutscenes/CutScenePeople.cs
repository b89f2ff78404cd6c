/*
 * Turns the words in a person's column into motion. For a performer, Play makes one Evening out of
 * the rows of a take, File bakes it into a clip, and Moods reads the faces off the same evening.
 * The robot needs no evening: RobotClips strings ready-made clips together from a table. Evenings
 * count beats from the start of their take, while rows and the score count seconds of the whole
 * scene, so times are converted on the way in and out.
 */
using System.Globalization;
using Figures;

namespace LocalServers.Assets.Recipes.Stories.CutScenes;

/// <summary>What the people of a cut-scene do: performers have the words of lives' acts, the robot his clips.</summary>
static class CutScenePeople
{
    /// <summary>
    /// `Fade` is how many seconds neighbouring clips overlap. The two heights are measured from the
    /// place where somebody stands.
    /// </summary>
    const float BeatsOfSecond = TalkMotions.Pace / 60,
        Fade = .25f,
        FaceOfPerformer = 1.17f,
        FaceOfRobot = .86f;
    /// <summary>
    /// `look` and `holds` take the word after them as their argument, so loops over words must step
    /// past it.
    /// </summary>
    const string RobotMotions = "Map/Player/Motions/2000001:",
        Look = "look",
        Holds = "holds",
        Walk = "walk",
        Idle = "idle";

    /// <summary>The robot's clips with their seconds, and what follows each; those without go on.</summary>
    static readonly Dictionary<string, (float Seconds, string Then)> Robot = new()
    {
        [Idle] = (0, ""),
        ["asleep"] = (0, ""),
        ["item_hold"] = (0, ""),
        ["carry"] = (0, ""),
        [Walk] = (0, ""),
        ["run"] = (0, ""),
        ["dance"] = (0, ""),
        ["wake"] = (2.8f, Idle),
        ["look_round"] = (4.4f, Idle),
        ["wave"] = (2.4f, Idle),
        ["item_get"] = (1.5f, "item_hold"),
        ["joy"] = (2.4f, Idle),
    };

    public static float FaceOf(StoryPerson who) => who.IsPerformer ? FaceOfPerformer : FaceOfRobot;

    /// <summary>Refuses words that nobody can act.</summary>
    public static void Check(StoryPerson who, string[] words, IReadOnlyDictionary<string, CutSceneWay> others)
    {
        // A performer's word is compared without leading `-` or `~` and without what follows `*`,
        // so `-wave*2` is looked up as `wave`. The robot's words must match a clip exactly, and
        // `look` isn't among them.
        string[] known = who.IsPerformer ? [.. who.Moves] : [.. Robot.Keys];
        for (var i = 0; i < words.Length; i++)
            if (words[i] == Look && who.IsPerformer)
                _ = others.ContainsKey(words[++i]) ? 0 : throw new FormatException($"where {words[i]} has no column");
            else if (words[i] == Holds)
                _ = StoryThings.Knows(words[++i])
                    ? 0
                    : throw new FormatException($"where {words[i]} isn't among the Props");
            else if (!known.Contains(who.IsPerformer ? words[i].TrimStart('-', '~').Split('*')[0] : words[i]))
                throw CutSceneWay.Unable(who.Name, words[i], known);
    }

    /// <summary>What somebody holds from this row on: nothing any more once he does something else, null while his cell is empty.</summary>
    public static string? Held(string[] words) =>
        words.Length == 0 ? null
        : Array.IndexOf(words, Holds) is >= 0 and var at ? words[at + 1]
        : "";

    public static Evening Play(CutScene scene, StoryPerson who, CutSceneRow[] rows)
    {
        // The origin of the whole take: every mark is measured from this place and this turn, even
        // when she has walked elsewhere by then.
        var root = scene.Ways[who.Name].At(rows[0].At, stepsToo: false);
        List<Vector2> marks = [Vector2.Zero];
        // Must be an array, not a lazy query: Words adds to `marks` as it goes, and the next line
        // copies them into the evening.
        string[] words = [.. rows.Select(row => Words(scene, who, row, root, marks))];
        var evening = new Evening(who.PellomaId, 1, [.. marks]);
        var start = rows[0].At;
        // In a take that begins at 10, a row from 12 to 14 becomes seconds 2 to 4, then beats.
        foreach (var (row, acts) in rows.Zip(words))
            evening.Do((row.At - start) * BeatsOfSecond, (row.Until - start) * BeatsOfSecond, acts);
        return evening;
    }

    /// <summary>Replaces everything that she looks at, turns to or walks to by the numbers by which acts know places.</summary>
    static string Words(CutScene scene, StoryPerson who, CutSceneRow row, CutSceneStand root, List<Vector2> marks)
    {
        // Looks are aimed as things stand halfway through the row, since both sides may be moving.
        // Her steps come before the words of the cell.
        var (way, middle) = (scene.Ways[who.Name], (row.At + row.Until) / 2);
        List<string> acts = [.. way.Steps(row, scene.PlaceOf).Select(step => $"{step.Word} {Mark(step.Place)}")];
        var words = row.Moves[who.Name];
        for (var i = 0; i < words.Length; i++)
            if (words[i] == Look)
            {
                var face = scene.FaceOf(words[++i], middle);
                var to = face - way.At(middle).Place;
                // The angle up or down from her own face. A face .4 higher and .4 away gives 45
                // degrees. The distance counts as at least .3, so that somebody very close doesn't
                // bend her head to the extreme.
                var up = MathF.Atan2(to.Y - FaceOfPerformer, MathF.Max(.3f, new Vector2(to.X, to.Z).Length()));
                acts.Add(string.Create(CultureInfo.InvariantCulture, $"{Look} {Mark(face)}^{up * 180 / MathF.PI:0}"));
            }
            else if (words[i] == Holds)
            {
                // Her hands are full, unless she does something with them.
                if (words[++i] is var thing && words.Length == 2)
                    acts.Add(StoryThings.MoveFor(thing));
            }
            else
                acts.Add(words[i]);
        return string.Join(' ', acts);

        // Adds a mark and returns its number, counted from 1. The take's origin is number 1, so
        // the first place added is 2. Places aren't merged when they repeat.
        int Mark(Vector3 place)
        {
            var to = place - root.Place;
            // Turns the offset into the root's own directions, with Y straight ahead. At an angle
            // of 120 and a root turn of 30, a place 2 away becomes (2, 0).
            var (angle, way) = (
                (CutSceneWay.AngleOf(to) - root.Turn) * MathF.PI / 180,
                new Vector2(to.X, to.Z).Length()
            );
            marks.Add(new Vector2(MathF.Sin(angle), MathF.Cos(angle)) * way);
            return marks.Count;
        }
    }

    /// <summary>A model without meshes, with all that she does as its clip.</summary>
    public static byte[] File(Evening evening, string name)
    {
        // Model and clip share the name, by which the score then finds the clip after the colon.
        var clip = evening.Write().Play(Evening.Body);
        return GlbWriter.Bytes(
            new Figures.Model(name, Evening.Body.Skeleton) { Clips = [Slowed(clip) with { Name = name }] }
        );
    }

    /// <summary>The clip with its beats turned into seconds.</summary>
    static Clip Slowed(Clip clip) =>
        clip with
        {
            Tracks = clip.Tracks.ToDictionary(
                track => track.Key,
                track =>
                {
                    // Times are the keys of these dictionaries, so new tracks are filled instead
                    // of changing the old ones.
                    var slowed = new Track();
                    Copy(track.Value.Turns, slowed.Turns);
                    Copy(track.Value.Places, slowed.Places);
                    Copy(track.Value.Sizes, slowed.Sizes);
                    return slowed;
                }
            ),
        };

    static void Copy<T>(SortedDictionary<float, T> from, SortedDictionary<float, T> to)
    {
        foreach (var (time, value) in from)
            to.Add(time / BeatsOfSecond, value);
    }

    /// <summary>The feeling that belongs to each of her moves.</summary>
    public static IEnumerable<(float From, float Until, string Mood)> Moods(Evening evening, float start, float end)
    {
        // With moves at seconds 10 and 12 and an end at 15, the moods last from 10 to 12.25 and
        // from 12 to 15.
        var moves = evening.Moves.Select(move => (At: start + move.Beat / BeatsOfSecond, move.Move.Mood)).ToArray();
        for (var i = 0; i < moves.Length; i++)
            yield return (
                moves[i].At,
                MathF.Min(end, i + 1 < moves.Length ? moves[i + 1].At + Fade : end),
                moves[i].Mood is "" or "Blink" ? "Normal" : moves[i].Mood
            );
    }

    /// <summary>Each clip gives way to the next one. He walks as long as he is on his way.</summary>
    public static IEnumerable<(float From, float Until, string Motion)> RobotClips(
        CutScene scene,
        StoryPerson who,
        CutSceneRow[] rows
    )
    {
        // Clips by their beginnings, in order of time. What follows a clip is entered in advance
        // and may be struck out by a later row.
        var starts = new List<(float At, string Clip)>();
        foreach (var row in rows)
        {
            var words = row.Moves[who.Name];
            var walks = scene.Ways[who.Name].Walks(row);
            // An empty cell lets the running clip go on. The first row gets a clip regardless, so
            // that the take is covered from its start.
            if (words.Length == 0 && !walks && starts.Count > 0)
                continue;
            // A clip named in the cell wins over walking, and walking over carrying.
            var word = Array.Find(words, Robot.ContainsKey)
                ?? (
                    walks ? Walk
                    : words.Contains(Holds) ? "carry"
                    : Idle
                );
            // Walking along a way ends with the row and then gives way to idling. The word `walk`
            // without a way has nothing after it and goes on.
            var (seconds, then) = word == Walk && walks ? (row.Until - row.At, Idle) : Robot[word];
            // A row overrides what was due from its start on: `wake` at 0 would turn to `idle` at
            // 2.55, but a row at 2 that brings a clip removes that.
            starts.RemoveAll(start => start.At >= row.At);
            starts.Add((row.At, word));
            // Begins early by the overlap that is added below, so `wave` at 0 plays its full 2.4
            // seconds while `idle` begins at 2.15.
            if (then != "")
                starts.Add((row.At + seconds - Fade, then));
        }
        for (var i = 0; i < starts.Count; i++)
            yield return (
                starts[i].At,
                i + 1 < starts.Count ? starts[i + 1].At + Fade : rows[^1].Until,
                RobotMotions + starts[i].Clip
            );
    }
}

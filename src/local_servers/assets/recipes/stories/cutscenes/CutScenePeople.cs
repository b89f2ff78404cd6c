using Figures;

namespace LocalServers.Assets.Recipes.Stories.CutScenes;

/// <summary>What the people of a cut-scene do: performers have the words of lives' acts, the robot his clips.</summary>
static class CutScenePeople
{
    const float BeatsOfSecond = TalkMotions.Pace / 60,
        Fade = .25f;
    const string RobotMotions = "Map/Player/Motions/2000001:";

    /// <summary>The robot's clips with their seconds, and what follows each; those without go on.</summary>
    static readonly Dictionary<string, (float Seconds, string Then)> Robot = new()
    {
        ["idle"] = (0, ""),
        ["asleep"] = (0, ""),
        ["item_hold"] = (0, ""),
        ["walk"] = (0, ""),
        ["wake"] = (2.8f, "idle"),
        ["look_round"] = (4.4f, "idle"),
        ["item_get"] = (1.5f, "item_hold"),
        ["joy"] = (2.4f, "idle"),
    };

    public static Evening Play(CutScene scene, StoryPerson who, CutSceneRow[] rows)
    {
        var evening = new Evening(
            who.PellomaId,
            Array.IndexOf(scene.People, who) + 1,
            [.. scene.People.Select(one => scene.Places[one])]
        );
        var start = rows[0].At;
        foreach (var row in rows)
            evening.Do(
                (row.At - start) * BeatsOfSecond,
                (row.Until - start) * BeatsOfSecond,
                Words(scene, row.Moves[who])
            );
        return evening;
    }

    /// <summary>Replaces people's names by the numbers by which acts know them.</summary>
    static string Words(CutScene scene, string words) =>
        string.Join(
            ' ',
            words
                .Split(' ')
                .Select(word =>
                    Array.FindIndex(scene.People, one => one.Name == word) is >= 0 and var mark ? $"{mark + 1}" : word
                )
        );

    /// <summary>A model without meshes, with all that she does as its clip.</summary>
    public static byte[] File(Evening evening, string name)
    {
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
        var moves = evening.Moves.Select(move => (At: start + move.Beat / BeatsOfSecond, move.Move.Mood)).ToArray();
        for (var i = 0; i < moves.Length; i++)
            yield return (
                moves[i].At,
                MathF.Min(end, i + 1 < moves.Length ? moves[i + 1].At + Fade : end),
                moves[i].Mood is "" or "Blink" ? "Normal" : moves[i].Mood
            );
    }

    /// <summary>Each clip gives way to the next one.</summary>
    public static IEnumerable<(float From, float Until, string Motion)> RobotClips(StoryPerson who, CutSceneRow[] rows)
    {
        var starts = new List<(float At, string Clip)>();
        foreach (var row in rows.Where(row => row.Moves[who] != ""))
        {
            var word = row.Moves[who];
            if (!Robot.TryGetValue(word, out var clip))
                throw new FormatException($"{who.Name} can't do {word}");
            starts.RemoveAll(start => start.At >= row.At);
            starts.Add((row.At, word));
            if (clip.Then != "")
                starts.Add((row.At + clip.Seconds - Fade, clip.Then));
        }
        for (var i = 0; i < starts.Count; i++)
            yield return (
                starts[i].At,
                i + 1 < starts.Count ? starts[i + 1].At + Fade : rows[^1].Until,
                RobotMotions + starts[i].Clip
            );
    }
}

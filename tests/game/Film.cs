namespace Tests.Game;

/// <summary>
/// Records what comes and goes on the screen during an action, and compares it with `tests/game/screens/NAME.txt`: a list of scenes for each part of the screen that is watched, and then the sounds of games.
/// The file has the scenes that stood for a second. Others may come between them, as numbers run and things slide in.
/// </summary>
sealed class Film(string name, Func<string>[] parts)
{
    const float LeastSeconds = .9f;
    const string Cut = "---\n",
        NextPart = "=====\n";

    /// <summary>Sounds of games have numbers from this one on. Lower ones belong to the hall.</summary>
    const int FirstSound = 40000;

    readonly List<(string Text, float From)>[] scenes = [.. parts.Select(_ => new List<(string, float)>())];
    readonly HashSet<string> heard = [];

    /// <summary>Called after each frame.</summary>
    public void Look()
    {
        foreach (var (part, seen) in parts.Zip(scenes))
            if (part() is var now && (seen is not [.., var last] || last.Text != now))
                seen.Add((now, Clock.Time));
        foreach (var source in SceneObject.FindAll<AudioSource>())
            if (source is { IsPlaying: true, Loops: false, Clip.AssetName: { } sound } && NameOf(sound) is { } known)
                heard.Add($"♪ {known}\n");
    }

    static string? NameOf(string sound) =>
        Path.GetFileName(sound).Split('_') is ["SE", var digits]
        && int.TryParse(digits, out var number)
        && number >= FirstSound
            ? $"{(SoundId.SE)number}"
            : null;

    public void AssertIsAsWritten()
    {
        var file = Player.FileOf(name);
        var sounds = string.Concat(heard.Order(StringComparer.Ordinal));
        if (Player.IsWriting)
            File.WriteAllText(file, string.Join(NextPart, [.. scenes.Select(Write), sounds]));
        var wanted = File.ReadAllText(file).Split(NextPart);
        Assert.Equal(scenes.Length + 1, wanted.Length);
        foreach (var (written, seen) in wanted.Zip(scenes))
            Compare(file, written.Split(Cut), seen);
        Assert.Equal(wanted[^1], sounds);
    }

    static string Write(List<(string Text, float From)> seen) =>
        string.Join(
            Cut,
            seen.Zip(seen.Skip(1).Select(next => next.From).Append(float.PositiveInfinity))
                .Where(scene => scene.Second - scene.First.From >= LeastSeconds)
                .Select(scene => scene.First.Text)
        );

    static void Compare(string file, string[] wanted, List<(string Text, float From)> seen)
    {
        var at = 0;
        foreach (var scene in wanted)
        {
            var next = seen.FindIndex(at, one => one.Text == scene);
            if (next < 0)
            {
                var nearest = seen.Skip(at).MinBy(one => ScreenText.DifferenceOf(scene, one.Text)).Text;
                Assert.Fail(
                    $"{file}: this scene didn't come\n{scene}\nbut at best another one:\n{ScreenText.Compare(scene, nearest)}"
                );
            }
            at = next;
        }
    }
}

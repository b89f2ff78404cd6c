using System.Diagnostics;
using System.Text.RegularExpressions;
using Brevant;
using LocalServers;

namespace Tests.Game;

// What he reads, sees and hears, compared with what is written in `tests/game/screens`.
public sealed partial class Player
{
    /// <summary>The sound effects since the test began, except for those that ended within a frame.</summary>
    readonly HashSet<SoundId.SE> heard = [];
    readonly List<AudioSource> sources = [];

    void Listen()
    {
        if (!SoundManager.IsValid())
            return;
        foreach (var source in SoundManager.I.Object.GetAllInChildren(into: sources))
            if (source is { IsPlaying: true, Clip: { } clip } && EffectOf(clip) is { } effect)
                heard.Add(effect);
    }

    static SoundId.SE? EffectOf(AudioClip clip) =>
        Path.GetFileName(clip.AssetName) is var name && name.StartsWith("SE_")
            ? (SoundId.SE)int.Parse(name["SE_".Length..])
            : null;

    /// <summary>The player has heard these by now.</summary>
    public void AssertHeard(params SoundId.SE[] effects) => Assert.Empty(effects.Except(heard));

    /// <summary>The player has heard one of these by now.</summary>
    public bool HasHeard(params SoundId.SE[] effects) => effects.Any(heard.Contains);

    /// <summary>Effects that play in a loop, except for those of the surroundings, which may.</summary>
    static IEnumerable<string> LoopedSounds() =>
        from source in SceneObject.FindAll<AudioSource>()
        where source is { IsPlaying: true, Loops: true, Clip: not null }
        let id = EffectOf(source.Clip!)
        where id is not null && !$"{id}".StartsWith("MapEnvironment")
        select $"{id}";

    /// <summary>The longest time for what comes from the servers or from a file.</summary>
    static readonly TimeSpan s_Late = TimeSpan.FromSeconds(15);

    /// <summary>The most frames, a minute, for words that the game shows by itself after others.</summary>
    const int LateFrames = 60 * 60;

    /// <summary>Asserts that this screen shows these words, in this order, and that no picture is missing.</summary>
    public void AssertReads<T>(params string[] words)
        where T : Component
    {
        WaitFor<T>();
        var screen = SceneObject.FindAny<T>()!.Object;
        // Numbers match only as a whole.
        var wanted = string.Join(".*?", words.Select(word => $@"(?<![\d,]){Regex.Escape(word)}(?![\d,])"));
        var inOrder = new Regex(wanted, RegexOptions.Singleline);
        var read = ScreenText.Read(screen);
        var since = Stopwatch.StartNew();
        for (var frame = 0; !IsThere() && (since.Elapsed < s_Late || frame < LateFrames); frame++)
        {
            StepReading(frame);
            read = ScreenText.Read(screen);
        }
        Assert.Matches(inOrder, read);
        Assert.DoesNotContain(ScreenText.Empty, read);

        bool IsThere() => inOrder.IsMatch(read) && !read.Contains(ScreenText.Empty);
    }

    /// <summary>Steps a frame while a screen is read. After half a second it waits a little too, since the rest may come from another thread: a game that ran far ahead meanwhile would leave the screen.</summary>
    void StepReading(int frame)
    {
        Step();
        if (frame > 30)
            Thread.Sleep(4);
    }

    /// <summary>Asserts that the time in this part of the screen counts down and that its bar follows; the bar of a battery fills.</summary>
    public void AssertCountsDown<T>(bool isFilled = false)
        where T : Component
    {
        WaitFor<T>();
        var (before, bar) = (Left(), Bar());
        WaitFor(() => Left() != before, $"another time than {before}");
        Assert.True(Left() < before, $"{Left()} seconds are left after {before}");
        if (bar.Length == 0)
            return;
        WaitFor(() => !bar.SequenceEqual(Bar()), "another bar");
        Assert.True(Bar().Sum() > bar.Sum() == isFilled, $"the bar goes from {bar.Sum()} to {Bar().Sum()}");

        float[] Bar() =>
            [
                .. from part in SceneObject.FindAny<T>()!.Object.GetAllInChildren<Image>()
                where part.Shape == ImageShape.Filled
                select part.FillAmount,
            ];

        // A battle's clock is made of pictures of digits.
        double Left() =>
            SceneObject
                .FindAny<T>()!
                .Object.GetAllInChildren<Text>()
                .Select(text => text.Value)
                .Append(
                    string.Concat(
                        SceneObject
                            .FindAny<T>()!
                            .Object.GetAllInChildren<Image>()
                            .Select(image =>
                                Regex.Match(image.Sprite?.AssetName ?? "", @"^Count_(\d)$").Groups[1].Value
                            )
                    )
                )
                .First(text => Regex.IsMatch(text, @"^\d+(:\d\d)*$"))
                .Split(':')
                .Aggregate(0, (seconds, part) => 60 * seconds + int.Parse(part));
    }

    /// <summary>Asserts that the screen, or a part of it, shows what `tests/game/screens/NAME.txt` has. After an intended change, SCREENS=write before the command writes the file anew; read what differs.</summary>
    public void AssertScreen(string name, SceneObject? part = null) => AssertScreen(name, () => part);

    void AssertScreen(string name, Func<SceneObject?> find) => AssertText(name, () => ScreenText.Read(find()));

    /// <summary>Asserts that the models in this camera's picture are where `tests/game/screens/NAME.txt` has them.</summary>
    public void AssertView(string name, Camera camera) => AssertText(name, () => ViewText.Read(camera));

    /// <summary>The same for any other text.</summary>
    public void AssertText(string name, Func<string> read)
    {
        var file = FileOf(name);
        var isWritten = IsWriting;
        var wanted = isWritten || !File.Exists(file) ? null : File.ReadAllText(file);
        var patience = isWritten ? TimeSpan.FromSeconds(3) : s_Late;
        var (seen, nearest, least) = ("", "", int.MaxValue);
        var (calm, left) = (Stopwatch.StartNew(), new Patience());
        for (var frame = 0; calm.Elapsed < patience && !left.IsOver; frame++)
        {
            var now = read();
            if (now == wanted)
            {
                Album.Keep(this, name);
                return;
            }
            if (now != seen || ScreenText.IsLoading)
                calm.Restart();
            seen = now;
            // The failure shows the text that came nearest, not the one from the beginning or from the next screen.
            if (now.Length > 1 && ScreenText.DifferenceOf(wanted ?? "", now) is var difference && difference < least)
                (nearest, least) = (now, difference);
            StepReading(frame);
        }
        if (isWritten)
            File.WriteAllText(file, seen);
        else
            Assert.Fail($"{name} isn't as {file} has it:\n{ScreenText.Compare(wanted ?? "", nearest)}");
    }

    internal static bool IsWriting => System.Environment.GetEnvironmentVariable("SCREENS") == "write";

    internal static string FileOf(string name) =>
        Path.Combine(ServerSettings.FindContent(), "..", "tests", "game", "screens", $"{name}.txt");

    static string[] Known(string name) => File.Exists(FileOf(name)) ? File.ReadAllLines(FileOf(name)) : [];

    /// <summary>The same for measured numbers, which may differ by this share.</summary>
    public void AssertNear(string name, Func<IEnumerable<string>> measure, double share = .04)
    {
        var known = Known(name);
        AssertText(name, () => string.Join('\n', Measures.Settle(known, measure(), share)) + "\n");
    }

    /// <summary>Asserts that all lines of the file are among those told; there may be more. When several tests write the file anew, it keeps the lines that they share and that stay.</summary>
    public void AssertHolds(string name, Func<IEnumerable<string>> tell)
    {
        HashSet<string> held = [.. Known(name)];
        AssertText(name, () =>
        {
            HashSet<string> lines = [.. tell()];
            if (held.Count == 0)
                held = lines;
            lines.IntersectWith(held);
            if (IsWriting)
                held = lines;
            return string.Join('\n', lines.Order(StringComparer.Ordinal)) + "\n";
        });
    }

    /// <summary>The same for this screen, once it is there.</summary>
    public void AssertScreen<T>(string name)
        where T : Component
    {
        WaitFor<T>();
        AssertScreen(name, () => SceneObject.FindAny<T>()?.Object);
    }

    /// <summary>Asserts that the scenes during this action follow one another as they are written; see `Film`.</summary>
    public void AssertScenes(string name, Action meanwhile, params Func<string>[] parts)
    {
        film = new Film(name, parts);
        meanwhile();
        film.AssertIsAsWritten();
        film = null;
    }
}

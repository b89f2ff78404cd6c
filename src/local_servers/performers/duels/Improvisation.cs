using Engine;
using Sounds;

namespace LocalServers.Performers;

/// <summary>An act of which nobody knows before what will be said in it, and how long it takes.</summary>
sealed class Improvisation
{
    const double Loudness = -23;
    const int MouthRate = 50,
        PacketLength = SoundTrack.PacketLength;

    /// <summary>Milliseconds between a line's arrival and its beginning, so that it reaches the viewers in time.</summary>
    const int Thinking = 600,
        LeastReading = 1500;

    /// <summary>Where she stands: in the middle, or beside the screen, which stands on her right.</summary>
    const string Middle = "0 0",
        BesideScreen = ".6 .1";

    /// <summary>What she does, for how many bars, again and again. Without a screen the camera goes round by the clock too.</summary>
    static readonly (int Bars, string Camera, string Moves)[] Round =
    [
        (3, "wide", "ready"),
        (5, "near 1", "listen"),
        (2, "wide", "wait"),
        (4, "near 1", "think"),
    ];

    /// <summary>With a screen, each moment of the game has its view, and after a glance another: her face between two turns, the screen during a shot.</summary>
    static readonly Dictionary<string, (string First, string Then)> Views = new()
    {
        ["Ring"] = ("near 1", "wide"),
        ["Welcome"] = ("near 1", "beside"),
        ["Aim"] = ("near 1", "screen"),
        ["Yours"] = ("near 1", "screen"),
        ["Won"] = ("near 1", "wide"),
        ["Lost"] = ("near 1", "wide"),
    };

    const int Glance = 2800;

    /// <summary>What the audience writes about from a moment on.</summary>
    static readonly Dictionary<string, string> Occasions = new()
    {
        ["Call"] = "Call",
        ["Ring"] = "Call",
        ["Hello"] = "Listen",
        ["Welcome"] = "DuelStart",
        ["Begin"] = "DuelStart",
        ["Aim"] = "Duel Cheer",
        ["Yours"] = "Duel Cheer",
        ["Hits"] = "Duel Cheer",
        ["Hurt"] = "Duel Cheer",
        ["Won"] = "DuelLost",
        ["Lost"] = "DuelWon",
        ["LostTo"] = "DuelWon",
        ["Bye"] = "Talk",
        ["HungUp"] = "Talk",
    };

    readonly ShowTable table;
    readonly bool hasScreen;
    readonly List<(int At, string Words)> cuts = [(0, "wide")];
    readonly List<(int At, string Occasion)> moods = [];
    Act act;
    readonly ReadOnlyMemory<byte>[] sound;
    readonly Dictionary<int, float[][]> mouths;
    readonly Func<string, string> read;
    Line[] lines = [];

    /// <summary>`length` is the most that it may last. `read` knows how words are spoken.</summary>
    public Improvisation(string name, string title, int[] cast, int length, Func<string, string> read, bool hasScreen)
    {
        this.read = read;
        this.hasScreen = hasScreen;
        sound = new ReadOnlyMemory<byte>[length / PacketLength];
        Array.Fill(sound, SoundTrack.Silence);
        mouths = cast.ToDictionary(
            id => id,
            _ => Enumerable.Repeat(new float[5], length * MouthRate / 1000 + 1).ToArray()
        );
        table = new ShowTable(
            name,
            [
                ["marks", "", "", hasScreen ? BesideScreen : Middle],
                .. Rows(length),
            ]
        );
        act = table.Improvise(title, cast, length, mouths.GetValueOrDefault) with { MakeSound = () => sound };
        if (hasScreen)
            act = act with { Camera = table.Film(cast, cuts) };
    }

    static IEnumerable<string[]> Rows(int length)
    {
        var bar = 1;
        for (var i = 0; bar * ShowTable.TalkBar < length; bar += Round[i % Round.Length].Bars, i++)
            yield return [$"talk {bar}", Round[i % Round.Length].Camera, "warm", Round[i % Round.Length].Moves];
    }

    /// <summary>Tells the act that the game has come to this moment, named as in `game_talk.csv`. Unknown moments change nothing.</summary>
    public void Go(string moment, int now)
    {
        now += Thinking;
        if (Occasions.TryGetValue(moment, out var occasion))
            moods.Add((now, occasion));
        if (hasScreen && Views.TryGetValue(moment, out var view))
        {
            // The last view gives way when the next moment comes before its glance is over.
            cuts.RemoveAll(cut => cut.At >= now);
            cuts.AddRange([(now, view.First), (now + Glance, view.Then)]);
            act = act with { Camera = table.Film(act.Cast, cuts) };
        }
        act = act with { Moods = [.. moods] };
    }

    /// <summary>Takes a member of the audience into the game.</summary>
    public void Join(string name) => act = act with { Players = [.. act.Players, name] };

    /// <summary>The act with all that has been said until now.</summary>
    public Act Act => act with { Lines = lines };

    /// <summary>Adds a line at that time of the act, and returns it as it is shown.</summary>
    public Line Say(int pellomaId, string words, int now)
    {
        var (voice, mouth) = Speech.Say(SongBook.VoiceOf(pellomaId), read(words));
        var packets = OpusFile.Packets(SongBook.Encode(Master.Voice(voice, Loudness)));
        var at = Math.Max(now + Thinking, lines.LastOrDefault()?.Until ?? 0);
        var until = at + Math.Max(LeastReading, Math.Max(words.Length * Line.SignTime, packets.Count * PacketLength));
        for (var i = 0; i < packets.Count && at / PacketLength + i < sound.Length; i++)
            sound[at / PacketLength + i] = packets[i];
        // After a night in which the machine slept, this is far behind the end.
        var (rows, first) = (mouths[pellomaId], (long)at * MouthRate / 1000);
        for (var i = 0; i < mouth.Weights.Length && first + i < rows.Length; i++)
            rows[first + i] = mouth.Weights[i];
        var line = new Line(at, until, pellomaId, ShowTable.Shown(words));
        lines = [.. lines, line];
        return line;
    }
}

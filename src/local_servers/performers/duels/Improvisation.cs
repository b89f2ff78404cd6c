using Engine;
using Sounds;

namespace LocalServers.Performers;

/// An act of which nobody knows before what will be said in it, and how long it takes.
sealed class Improvisation
{
    const double Loudness = -23;
    const int MouthRate = 50,
        PacketLength = SoundTrack.PacketLength;

    /// A line begins so long after somebody thought of it: it has to reach the viewers in time.
    const int Thinking = 600,
        LeastReading = 1500,
        SignLength = 125;

    /// In the middle, or beside the screen, which stands on her right.
    const string Middle = "0 0",
        BesideScreen = ".6 .1";

    /// For how many bars the camera shows what, again and again, and what she does meanwhile.
    static readonly (int Bars, string Camera, string Moves)[] WithScreen =
        [(3, "beside", "ready"), (6, "screen", "wait"), (2, "near 1", "think"), (6, "screen", "listen")],
        Alone = [(3, "wide", "ready"), (5, "near 1", "listen"), (2, "wide", "wait"), (4, "near 1", "think")];

    readonly Act act;
    readonly ReadOnlyMemory<byte>[] sound;
    readonly Dictionary<int, float[][]> mouths;
    readonly Func<string, string> read;
    Line[] lines = [];

    /// At most so long. `read` knows how words are spoken.
    public Improvisation(string name, string title, int[] cast, int length, Func<string, string> read, bool hasScreen)
    {
        this.read = read;
        sound = new ReadOnlyMemory<byte>[length / PacketLength];
        Array.Fill(sound, SoundTrack.Silence);
        mouths = cast.ToDictionary(
            id => id,
            _ => Enumerable.Repeat(new float[5], length * MouthRate / 1000 + 1).ToArray()
        );
        act = new ShowTable(
            name,
            [
                ["marks", "", "", hasScreen ? BesideScreen : Middle],
                .. Rows(length, hasScreen ? WithScreen : Alone),
            ]
        ).Improvise(title, cast, length, mouths.GetValueOrDefault) with
        {
            MakeSound = () => sound,
        };
    }

    static IEnumerable<string[]> Rows(int length, (int Bars, string Camera, string Moves)[] round)
    {
        var bar = 1;
        for (var i = 0; bar * ShowTable.TalkBar < length; bar += round[i % round.Length].Bars, i++)
            yield return [$"talk {bar}", round[i % round.Length].Camera, "warm", round[i % round.Length].Moves];
    }

    /// With all that has been said until now.
    public Act Act => act with { Lines = lines };

    /// Somebody says this now, at that time of the act. Answers with how it is shown.
    public Line Say(int pellomaId, string words, int now)
    {
        var (voice, mouth) = Speech.Say(SongBook.VoiceOf(pellomaId), read(words));
        var packets = OpusFile.Packets(SongBook.Encode(Master.Voice(voice, Loudness)));
        var at = Math.Max(now + Thinking, lines.LastOrDefault()?.Until ?? 0);
        var until = at + Math.Max(LeastReading, Math.Max(words.Length * SignLength, packets.Count * PacketLength));
        for (var i = 0; i < packets.Count && at / PacketLength + i < sound.Length; i++)
            sound[at / PacketLength + i] = packets[i];
        var rows = mouths[pellomaId];
        for (var i = 0; i < mouth.Weights.Length && at * MouthRate / 1000 + i < rows.Length; i++)
            rows[at * MouthRate / 1000 + i] = mouth.Weights[i];
        var line = new Line(at, until, pellomaId, ShowTable.Shown(words));
        lines = [.. lines, line];
        return line;
    }
}

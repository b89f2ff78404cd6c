using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// <summary>
/// What is heard of the audience: it greets the performers, cheers at the best of each song and applauds it, laughs now and then, and doesn't want to let them go.
/// While nobody sings, the hall is never quite still.
/// </summary>
sealed class CrowdNoise(Playbill playbill)
{
    const int Interval = 200,
        Applause = 6000,
        Greeting = 5000,
        Cheer = 1600,
        Laugh = 1400;

    /// <summary>The crowd laughs at every third line: at times a few people, at times many.</summary>
    const int LinesForLaugh = 3;
    static readonly SoundId.SE[] Laughs =
    [
        SoundId.SE.GayaLaugh02_01,
        SoundId.SE.GayaLaugh01_01,
        SoundId.SE.GayaLaugh03_01,
    ];

    /// <summary>Each sounds on a channel of its own.</summary>
    enum Channel
    {
        Claps = 1,
        Voices = 2,
        Murmur = 3,
    }

    SoundId.SE[] heard = [];
    long since = Playbill.DoorsTick;

    public static GayaTrackInfo Appear() => new() { TrackID = TrackIds.Crowd };

    public void Play(WrittenTrack track, long tick)
    {
        if (tick % Interval != 0)
            return;
        var now = At(tick).ToArray();
        if (!now.SequenceEqual(heard))
        {
            heard = now;
            since = tick;
        }
        track.Record(
            new GayaMediaData
            {
                Revision = since,
                DataList =
                [
                    .. now.Select(sound => new GayaData
                    {
                        ID = (int)sound,
                        GayaType = (int)ChannelOf(sound),
                        InTime = .3f,
                        OutTime = 1.2f,
                    }),
                ],
            },
            tick
        );
    }

    static Channel ChannelOf(SoundId.SE sound) =>
        sound switch
        {
            SoundId.SE.GayaClap02_01 or SoundId.SE.GayaClap03_01 => Channel.Claps,
            SoundId.SE.GayaMurmur01_01 => Channel.Murmur,
            _ => Channel.Voices,
        };

    IEnumerable<SoundId.SE> At(long tick)
    {
        var (act, time) = playbill.At(tick);
        if (act.Song is null)
            yield return SoundId.SE.GayaMurmur01_01;
        var isAfterSong = time < Applause && playbill.At(tick - time - 1).Act is { Song: not null } last && last != act;
        if (isAfterSong || tick > playbill.EndTick - Applause)
        {
            yield return SoundId.SE.GayaClap03_01;
            if (time < Laugh)
                yield return SoundId.SE.GayaWow03_01;
        }
        else if (tick is >= Playbill.FirstTick and < Playbill.FirstTick + Greeting)
            yield return SoundId.SE.GayaClap02_01;
        else if (act.Song is { } song)
        {
            // The loudest parts are what it has waited for.
            var loudest = song.Sections.Max(section => section.Force);
            if (song.Sections.Any(section => section.Force == loudest && IsNow((int)(section.Start * 1000), Cheer)))
                yield return SoundId.SE.GayaSingWow01_01;
        }
        else if (act.Lines.Index().FirstOrDefault(line => IsNow(line.Item.Until - Laugh, Laugh)) is (var i, { } line))
        {
            if (i % LinesForLaugh == LinesForLaugh - 1)
                yield return Laughs[i / LinesForLaugh % Laughs.Length];
        }

        bool IsNow(int from, int length) => time >= from && time < from + length;
    }
}

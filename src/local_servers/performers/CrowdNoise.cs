using Brevant;
using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// What is heard of the audience: it greets the performers, applauds each song, laughs now and then, and doesn't want to let them go.
sealed class CrowdNoise(Playbill playbill)
{
    const int Interval = 200,
        Applause = 4500,
        Greeting = 5000,
        Laugh = 1400;

    /// One line in so many is funny.
    const int LinesForLaugh = 5;

    /// Each sounds on a channel of its own.
    enum Channel
    {
        Claps = 1,
        Voices = 2,
    }

    SoundId.SE[] heard = [];
    long since = Playbill.FirstTick;

    public static GayaTrackInfo Appear() => new() { TrackID = TrackIds.Crowd };

    public void Play(WrittenTrack track, long tick)
    {
        if (tick % Interval != 0)
            return;
        var now = At(tick).ToArray();
        if (!now.SequenceEqual(heard))
            (heard, since) = (now, tick);
        track.Record(
            new GayaMediaData
            {
                Revision = since,
                DataList =
                [
                    .. now.Select(sound => new GayaData
                    {
                        ID = (int)sound,
                        GayaType = (int)(IsClap(sound) ? Channel.Claps : Channel.Voices),
                        InTime = .3f,
                        OutTime = 1.2f,
                    }),
                ],
            },
            tick
        );
    }

    static bool IsClap(SoundId.SE sound) =>
        sound is SoundId.SE.GayaClap01_01 or SoundId.SE.GayaClap02_01 or SoundId.SE.GayaClap03_01;

    IEnumerable<SoundId.SE> At(long tick)
    {
        var (act, time) = playbill.At(tick);
        var isAfterSong = time < Applause && playbill.At(tick - time - 1).Act is { Song: not null } last && last != act;
        if (isAfterSong || tick > playbill.EndTick - Applause)
        {
            yield return SoundId.SE.GayaClap03_01;
            if (time < Laugh)
                yield return SoundId.SE.GayaWow03_01;
        }
        else if (tick < Playbill.FirstTick + Greeting)
            yield return SoundId.SE.GayaClap02_01;
        else if (act.Lines.Where((_, i) => i % LinesForLaugh == LinesForLaugh - 1).Any(IsOver))
            yield return SoundId.SE.GayaLaugh01_01;

        bool IsOver(Line line) => time >= line.Until - Laugh && time < line.Until;
    }
}

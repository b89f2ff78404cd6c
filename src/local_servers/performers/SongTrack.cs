using Brevant.Live.Service;
using Sounds;

namespace LocalServers.Performers;

/// <summary>A song as the house sees it: its title, its lines, and how light sticks and beams go along. What is so now is said again each second.</summary>
/// <param name="title">None where the stage has a sign that tells it.</param>
/// <param name="lights">From when on all light sticks shine in the song's colour, and from when on each in its own.</param>
/// <param name="isSpeaking">Somebody thanks a viewer then: his name is worth more than the line that is sung.</param>
sealed class SongTrack(
    SongSheet sheet,
    string title,
    IReadOnlyList<(int At, bool AreOne)> lights,
    Func<long, int> timeOf,
    Func<long, bool> isSpeaking
)
{
    public const int TitleTime = 4000;
    const int Interval = 1000,
        LookEvery = 200,
        LightColors = 5,
        OwnColors = 0;

    readonly (int At, LyricDataType Type, string Text)[] lyrics = [.. Lyrics(sheet, title)];

    /// <summary>When the lights change: with each part of the song, and where they become one.</summary>
    readonly int[] changes =
    [
        .. sheet
            .Sections.Select(section => (int)Math.Ceiling(section.Start * 1000))
            .Union(lights.Select(light => light.At))
            .Order(),
    ];
    int? lyric,
        change;
    bool isHidden;

    /// <summary>`colors` is what the stage takes on when the song begins, and keeps.</summary>
    public static SingServiceInfo Announce(SongSheet sheet, int colors) =>
        new()
        {
            TrackID = TrackIds.Song,
            Status = SingStatus.Singing,
            SongData = new SongData { Title = sheet.Title },
            ColorAssetIDList = [colors],
            CurrentColorAssetID = colors,
        };

    public void Play(WrittenTrack track, long tick)
    {
        var time = timeOf(tick);
        var begin = tick - time;
        var isDue = tick % Interval == 0;

        var line = Math.Max(0, Array.FindLastIndex(lyrics, lyric => lyric.At <= time));
        var wasHidden = isHidden;
        if (tick % LookEvery == 0)
            isHidden = isSpeaking(tick);
        if (isDue || line != lyric || isHidden != wasHidden)
            track.Record(
                new LyricMediaData
                {
                    Revision = begin + 2 * line + (isHidden ? 1 : 0),
                    LyricType = lyrics[line].Type,
                    CurrentLyric = isHidden ? "" : lyrics[line].Text,
                },
                tick
            );
        lyric = line;

        var now = Math.Max(0, Array.FindLastIndex(changes, at => at <= time));
        if (isDue || now != change)
            Light(track, tick, begin + now, time);
        change = now;
    }

    /// <summary>Tells the lights of this part of the song. Who comes later swings in the same beat.</summary>
    void Light(WrittenTrack track, long tick, long revision, int time)
    {
        var part = Math.Max(0, Array.FindLastIndex(sheet.Sections, section => section.Start * 1000 <= time));
        var since = time / 1000f - (float)sheet.Sections[part].Start;
        track.Record(
            new PsylliumAnimationMediaData
            {
                Revision = revision,
                AnimationType =
                    sheet.Sections[part].Force < .7 ? PsylliumAnimationType.Horizontal
                    : part % 4 == 3 ? PsylliumAnimationType.VerticalRotate
                    : PsylliumAnimationType.Vertical,
                AnimationSpeed = (float)sheet.Tempo / 60,
                AnimationOffset = since * (float)sheet.Tempo / 60,
                ColorID = lights.LastOrDefault(light => light.At <= time).AreOne ? 1 : OwnColors,
            },
            tick
        );
        track.Record(new StageLightMediaData { Revision = revision, ColorID = part % LightColors + 1 }, tick);
    }

    static IEnumerable<(int, LyricDataType, string)> Lyrics(SongSheet sheet, string title)
    {
        var first = sheet.Lines.Length > 0 ? (int)(sheet.Lines[0].Start * 1000) : TitleTime;
        yield return (0, LyricDataType.Title, title);
        yield return (Math.Min(TitleTime, first - 20), LyricDataType.Title, "");
        foreach (var line in sheet.Lines)
        {
            yield return ((int)(line.Start * 1000), LyricDataType.Word, line.Words);
            yield return ((int)(line.End * 1000), LyricDataType.Word, "");
        }
    }
}

using Brevant.Net;
using LocalServers.Tables;
using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// <summary>An evening's last song. All who sing it wear a headband, unless `performers.csv` gives them a `hat`; who has a line there under `last_song` announces it.</summary>
sealed class Finale(IReadOnlyList<CsvRow> performers)
{
    /// <summary>The number of the headband in `ornaments.csv`.</summary>
    const int Headband = 17;

    /// <summary>Milliseconds before the song.</summary>
    const int Announced = 7000;

    readonly Dictionary<int, (bool HasHat, string Words)> singers = performers.ToDictionary(
        row => row.Number("PellomaId"),
        row => (row["hat"] != "", row["last_song"])
    );

    public IEnumerable<(int Tick, Cue Cue)> Of(IEnumerable<(int Tick, Act Act)> acts, int[] costumes)
    {
        if (acts.LastOrDefault(one => one.Act.Song is not null) is not (var begin, { } song))
            yield break;
        foreach (var singer in song.Cast.Where(singer => !singers[singer].HasHat))
            yield return (begin, new Cue(0, () => PutOnHeadband(singer, costumes)));
        if (song.Cast.Select(singer => singers[singer].Words).FirstOrDefault(words => words != "") is not { } words)
            yield break;
        yield return (begin - Announced, new Cue(0, () => Playbill.Notice(words)));
        yield return (begin, new Cue(0, () => Playbill.Notice("")));
    }

    static AccessoryTrackInfo PutOnHeadband(int pellomaId, int[] costumes) =>
        new()
        {
            TrackID = TrackIds.HeadbandOf(pellomaId),
            OrnamentId = Headband,
            AvatarId = Actor.ModelOf(pellomaId, costumes),
            Position = (int)OrnamentPosition.Head,
        };
}

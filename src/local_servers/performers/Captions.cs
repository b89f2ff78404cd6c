using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// <summary>What the screen tells beside the show: in the band what is on, while nobody sings, and who comes on the stage for the first time.</summary>
sealed class Captions(IReadOnlyDictionary<int, string> names)
{
    /// <summary>More names than these have no room.</summary>
    const int MostNames = 2;

    /// <summary>Milliseconds: after an act has begun, and how long a name can be read.</summary>
    const int Delay = 1500,
        PlateTime = 4500,
        LeastPlateTime = 2000,
        Pause = 500;

    /// <summary>Milliseconds for the band at the beginning of each act. Later it would only cover the fans' badges, and the stage's sign has the title too.</summary>
    const int BandTime = 10_000;

    public IEnumerable<(int Tick, Cue Cue)> Of(IEnumerable<(int Tick, Act Act)> acts)
    {
        HashSet<int> known = [];
        foreach (var (tick, act) in acts)
        {
            var kind = KindOf(act);
            if (kind != LiveTitleType.None)
            {
                var time = Math.Min(act.Game?.TakesBandAt ?? act.Length - Pause, BandTime);
                yield return (tick, new Cue(0, () => Band(kind, act)));
                yield return (tick + time, new Cue(0, () => Band(LiveTitleType.None, act)));
            }

            // A game's tray lies where the names stand, and so do a song's lines: only its title leaves time for one.
            if (act.Game is not null || IsFilm(act))
                continue;
            foreach (var (from, until, performer) in Names(act, known))
            {
                yield return (tick + from, new Cue(0, () => Plate(performer, true)));
                yield return (tick + until, new Cue(0, () => Plate(performer, false)));
            }
        }
    }

    /// <summary>Who is named when: each with her first words that leave time for it, and where nobody knows them before, one after another.</summary>
    static IEnumerable<(int From, int Until, int Performer)> Names(Act act, HashSet<int> known)
    {
        if (act.Song is null && !act.IsLate && act.Lines.Count > 0)
        {
            foreach (var (i, line) in act.Lines.Index())
            {
                var next = act.Lines.Skip(i + 1).FirstOrDefault(later => later.PellomaId != line.PellomaId);
                var until = Math.Min(line.At + PlateTime, (next?.At ?? act.Length) - Pause);
                if (line.Words != "" && until - line.At >= LeastPlateTime && known.Add(line.PellomaId))
                    yield return (line.At, until, line.PellomaId);
            }
            yield break;
        }
        var end = act.Song is null ? act.Length : Delay + PlateTime;
        for (int i = 0, at = Delay; i < act.Cast.Length && at + PlateTime <= end; i++)
            if (known.Add(act.Cast[i]))
            {
                yield return (at, at + PlateTime, act.Cast[i]);
                at += PlateTime + Pause;
            }
    }

    static bool IsFilm(Act act) => LiveFilm.Find(act.Name) is not null;

    static LiveTitleType KindOf(Act act) =>
        act.Song is not null || act.Title == "" || IsFilm(act) ? LiveTitleType.None
        : act.Game is LetterHost ? LiveTitleType.Letter
        : act.Game is not null || act.IsDuel ? LiveTitleType.Game
        : LiveTitleType.Talk;

    LiveTrackInformationBanner Band(LiveTitleType kind, Act act) =>
        new()
        {
            TrackID = TrackIds.Band,
            IsAcrive = kind != LiveTitleType.None,
            LiveType = kind,
            MainTitle = act.Title,
            SubTitle =
                string.Join("・", act.Cast.Take(MostNames).Select(performer => names[performer]))
                + (act.Cast.Length > MostNames ? "ほか" : ""),
        };

    static NamePlateTrackInfo Plate(int performer, bool isShown) =>
        new()
        {
            TrackID = TrackIds.NamePlate,
            PellomaID = performer,
            IsDisplay = isShown,
        };
}

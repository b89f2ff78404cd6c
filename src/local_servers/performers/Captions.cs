using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// What the screen tells beside the show: in the band what is on, while nobody sings, and who comes on the stage for the first time.
sealed class Captions(IReadOnlyDictionary<int, string> names)
{
    /// More names than these have no room.
    const int MostNames = 2;

    /// Milliseconds: after an act has begun, and how long a name can be read.
    const int Delay = 1500,
        PlateTime = 4500,
        Pause = 500;

    /// Milliseconds for the band at the beginning of each act. Later it would only cover the fans' badges, and the stage's sign has the title too.
    const int BandTime = 20_000;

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
            if (act.Game != null || IsFilm(act))
                continue;
            var until = tick + (act.Song == null ? act.Length : Delay + PlateTime);
            var at = tick + Delay;
            foreach (var performer in act.Cast.Where(performer => !known.Contains(performer)))
            {
                if (at + PlateTime > until)
                    break;
                known.Add(performer);
                yield return (at, new Cue(0, () => Plate(performer, true)));
                yield return (at + PlateTime, new Cue(0, () => Plate(performer, false)));
                at += PlateTime + Pause;
            }
        }
    }

    static bool IsFilm(Act act) => LiveFilm.Find(act.Name) != null;

    static LiveTitleType KindOf(Act act) =>
        act.Song != null || act.Title == "" || IsFilm(act) ? LiveTitleType.None
        : act.Game is LetterHost ? LiveTitleType.Letter
        : act.Game != null ? LiveTitleType.Game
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

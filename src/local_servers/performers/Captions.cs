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

    public IEnumerable<(int Tick, Cue Cue)> Of(IEnumerable<(int Tick, Act Act)> acts)
    {
        HashSet<int> known = [];
        var isOpen = false;
        var end = 0;
        foreach (var (tick, act) in acts)
        {
            var kind = KindOf(act);
            if (kind != LiveTitleType.None || isOpen)
                yield return (tick, new Cue(0, () => Band(kind, act)));
            isOpen = kind != LiveTitleType.None;
            end = tick + act.Length;
            if (act.Game?.TakesBandAt is { } taken)
            {
                yield return (tick + taken, new Cue(0, () => Band(LiveTitleType.None, act)));
                isOpen = false;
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
        if (isOpen)
            yield return (end, new Cue(0, () => Band(LiveTitleType.None, acts.Last().Act)));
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

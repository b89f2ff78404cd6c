using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// <summary>What the screen tells beside the show: in the band what is on, while nobody sings, and who comes on the stage for the first time.</summary>
sealed class Captions(IReadOnlyDictionary<int, string> names)
{
    /// <summary>How many names the screen has room for at a time.</summary>
    const int MostNames = 2;

    /// <summary>Milliseconds: from an act's beginning to the first name, how long a name shows and at least has to, and the pause between two.</summary>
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
                yield return (tick, new Cue(0, () => Band(kind, act)));
                yield return (tick + TitleTime(act), new Cue(0, () => Band(LiveTitleType.None, act)));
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

    /// <summary>How many milliseconds from its beginning on the screen tells an act's title, in the band or as a song's.</summary>
    public static int TitleTime(Act act) =>
        act.Song is not null ? SongTrack.TitleTime
        : KindOf(act) == LiveTitleType.None ? 0
        : Math.Min(act.Game?.TakesBandAt ?? act.Length - Pause, BandTime);

    /// <summary>When each performer's name is shown: with her first words that leave time for it, or at the beginning of a song or an improvised act that is hers alone.</summary>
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
        if (act.Cast is [var alone] && Delay + PlateTime <= act.Length && known.Add(alone))
            yield return (Delay, Delay + PlateTime, alone);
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

using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// <summary>
/// All acts of a live, one after another. Ticks are the live's own time: it begins at 1,000, when the doors open, since games take 0 for none.
/// What hasn't begun yet may change while the live goes on.
/// </summary>
sealed class Playbill(int liveId, IReadOnlyList<Act> acts)
{
    public const int DoorsTick = 1000,
        FirstTick = DoorsTick + 60000;

    /// <summary>Milliseconds until everybody has seen how a game has ended.</summary>
    const int AfterFall = 3000;

    /// <summary>How many performers sing, in front and with a microphone.</summary>
    public const int Singers = 3;

    readonly Lock settling = new();

    /// <summary>Always replaced as a whole, since other threads read it meanwhile.</summary>
    volatile Order own = new(acts, 0);
    Playbill? open;

    Order Current => open is null ? own : open.own.Curtained;

    sealed class Order(IReadOnlyList<Act> acts, int version)
    {
        public readonly int Version = version;
        public readonly Act[] Acts = [.. acts];
        public readonly int[] Begins = [.. acts.Select((_, i) => FirstTick + acts.Take(i).Sum(act => act.Length))];

        /// <summary>The stage before the show, seen as the first act will begin.</summary>
        public Act Empty =>
            field ??= new("", "", FirstTick - DoorsTick, [])
            {
                MakeSound = () => [],
                MakeActors = () => [],
                Camera = new Still(Acts[0].Camera),
            };

        public Order Curtained =>
            field ??= new Order(
                [.. Acts.Select(act => act.IsSecret ? act with { MakeSound = () => [], Lines = [] } : act)],
                Version
            );
    }

    sealed record Still(ICameraWork Of) : ICameraWork
    {
        public Shot At(int time) => Of.At(0) with { Follows = null };
    }

    public int LiveId => liveId;

    /// <summary>Those of all acts that were written, also while a duel has taken their place: they may come back.</summary>
    public IEnumerable<GameHost> Games { get; } = [.. acts.Select(act => act.Game).OfType<GameHost>()];
    public int Length => Current.Acts.Sum(act => act.Length);
    public int EndTick => FirstTick + Length;

    /// <summary>The same programme for viewers who aren't admitted to secret acts: it has nothing of what is said there.</summary>
    public Playbill Curtained =>
        new(liveId, [])
        {
            open = this,
            Thanks = Thanks,
            Captions = Captions,
            Finale = Finale,
            Venue = Venue,
            Costumes = Costumes,
            Duel = Duel,
        };

    /// <summary>What performers wear on this evening in place of their usual things, by the ids of `ornaments.csv`.</summary>
    public int[] Costumes { get; init; } = [];

    /// <summary>A number that changes whenever the acts do.</summary>
    public int Version => Current.Version;

    /// <summary>The performers' game with one viewer, for when somebody is there to play it.</summary>
    public Duel? Duel { get; init; }

    /// <summary>The stage on which the live begins.</summary>
    public Venue Venue { get; init; } = Venue.Theatre;

    /// <summary>Thanks viewers; without it nobody is thanked.</summary>
    public Thanks? Thanks { get; init; }

    /// <summary>Tells names and what is on; without it the screen shows neither.</summary>
    public Captions? Captions { get; init; }

    /// <summary>What the last song has that others haven't.</summary>
    public Finale? Finale { get; init; }

    /// <summary>The acts with the ticks at which they begin.</summary>
    public IEnumerable<(int Tick, Act Act)> Acts()
    {
        var now = Current;
        return now.Acts.Select((act, i) => (now.Begins[i], act));
    }

    /// <summary>The stages with the ticks from which they are there.</summary>
    public IEnumerable<(int Tick, Venue Venue)> Venues() =>
        Acts()
            .Where(one => one.Act.Move is not null)
            .Select(one => (one.Tick + one.Act.Move!.Value.At, one.Act.Move.Value.To))
            .Prepend((DoorsTick, Venue));

    /// <summary>All stages, in the colours that whoever comes then finds there: an act leaves its own behind.</summary>
    public IEnumerable<Venue> VenuesFrom(long tick) =>
        from stage in Venues()
        let last = Acts()
            .Select(one => (Tick: one.Tick + one.Act.Colors?.At, one.Act.Colors?.Colors))
            .LastOrDefault(one => one.Tick >= stage.Tick && one.Tick <= tick)
        select last.Colors is { } colors ? stage.Venue.In(colors) : stage.Venue;

    /// <summary>The scenes of all games, which are there from the first stage on: one that goes alone would leave the gate closed.</summary>
    public IEnumerable<string> GameScenes() =>
        Acts().Select(one => one.Act.Game?.Scene).OfType<string>().Where(scene => scene != "").Distinct();

    public Venue VenueAt(long tick) => Venues().Last(one => one.Tick <= Math.Max(tick, DoorsTick)).Venue;

    /// <summary>The act that runs then, and how long it has been running; after the end the last one, before the show an empty one.</summary>
    public (Act Act, int Time) At(long tick)
    {
        var now = Current;
        if (tick < FirstTick)
            return (now.Empty, (int)Math.Max(0, tick - DoorsTick));
        var i = Math.Max(0, Array.FindLastIndex(now.Begins, begin => begin <= tick));
        return (now.Acts[i], (int)(tick - now.Begins[i]));
    }

    /// <summary>
    /// The first tick from `from` on at which an insertion of this length can begin; null when there is none.
    /// The greeting and the farewell stay, and so does an act in which a viewer's letter is read.
    /// None begins right after a game: its screen would be covered by the question who wants to be called.
    /// </summary>
    public int? FindPlace(long from, int length)
    {
        var acts = Acts().ToArray();
        var promised = Array.FindLastIndex(acts, one => one.Act.Game is LetterHost { IsAwaited: true });
        for (var i = Math.Max(1, promised + 1); i < acts.Length; i++)
            if (acts[i].Tick >= from && !acts[i].Act.GoesOnFrom(acts[i - 1].Act) && acts[i - 1].Act.Game is null)
                return acts[i..^1].Sum(act => act.Act.Length) >= length ? acts[i].Tick : null;
        return null;
    }

    /// <summary>Plays these acts from that tick on, at which an act ends or the one that runs is cut off.</summary>
    public void GoOn(int from, IEnumerable<Act> with)
    {
        var before = Acts()
            .Where(one => one.Tick < from)
            .Select(one => one.Act with { Length = Math.Min(one.Act.Length, from - one.Tick) });
        own = new Order([.. before, .. with], own.Version + 1);
    }

    /// <summary>What has been decided on the stage by then takes effect: a game that was over before its time is cut off, with a few words to that, and the audience has chosen what is next.</summary>
    public void Settle(long tick)
    {
        if (open is not null)
        {
            open.Settle(tick);
            return;
        }
        lock (settling)
        {
            while (FindFall(tick) is { } fall)
                GoOn(fall.End, [fall.Game.Aftermath!, .. From(fall.End)]);
            while (
                Acts().FirstOrDefault(one => one.Tick <= tick && one.Act.Arrange is not null) is (var begin, { } act)
            )
                GoOn(begin, [act with { Arrange = null }, .. act.Arrange!(From(begin + act.Length))]);
        }
    }

    IEnumerable<Act> From(int tick) => Acts().Where(one => one.Tick >= tick).Select(one => one.Act);

    (int End, GameHost Game)? FindFall(long tick)
    {
        foreach (var (begin, act) in Acts())
        {
            var end = begin + act.Length;
            if (begin <= tick && act.Game?.FellAt(begin, Math.Min(tick, end)) is { } fell && fell + AfterFall < end)
                return (fell + AfterFall, act.Game);
        }
        return null;
    }

    /// <summary>Every track that comes, changes or goes, with its tick.</summary>
    public IEnumerable<(long Tick, Cue Cue)> Cues()
    {
        // All cues come from the same copy of the acts, since a duel may change them at any moment.
        var acts = Acts().ToArray();
        foreach (var info in Always())
            yield return (DoorsTick, new Cue(0, info));
        yield return (FirstTick, new Cue(0, () => Status(LiveStatus.Play)));
        var venues = Venues().ToArray();
        foreach (var (i, (from, venue)) in venues.Index())
        foreach (var cue in venue.Cues(this, from, i + 1 < venues.Length ? venues[i + 1].Tick : EndTick))
            yield return cue;
        HashSet<int> present = [];
        var hasPodium = false;
        foreach (var (i, (tick, act)) in acts.Index())
        {
            if (Podium.IsFor(act.Cast.Length) != hasPodium)
                yield return (tick, new Cue(0, Podium.Appear, Ends: hasPodium));
            hasPodium = Podium.IsFor(act.Cast.Length);
            var cast = act.Cast.ToHashSet();
            foreach (var cue in Turnover(tick, present, cast))
                yield return cue;
            present = cast;
            if (act.Song is { } song)
                foreach (
                    var cue in Singing(
                        tick,
                        act,
                        song,
                        begins: acts.ElementAtOrDefault(i - 1).Act?.Song?.Title != song.Title,
                        ends: acts.ElementAtOrDefault(i + 1).Act?.Song?.Title != song.Title
                    )
                )
                    yield return cue;
            // Where the stage itself opens behind a song, no picture hides that.
            var isOpen = act.Song is not null && VenueAt(tick).Curtain != "";
            // An act that was cut short keeps only those later cues that end something.
            foreach (var cue in act.Cues(tick))
                if ((cue.At < act.Length || cue.Ends) && !(isOpen && StageTable.IsPicture(cue)))
                    yield return (tick + Math.Min(cue.At, act.Length), cue);
        }
        foreach (var cue in Captions?.Of(acts) ?? [])
            yield return cue;
        foreach (var cue in Finale?.Of(acts, Costumes) ?? [])
            yield return cue;
        yield return (EndTick, new Cue(0, () => Status(LiveStatus.After)));
    }

    /// <summary>Takes from the stage who leaves it and brings who comes, each with a balloon for what is said.</summary>
    IEnumerable<(long Tick, Cue Cue)> Turnover(long tick, HashSet<int> before, HashSet<int> now)
    {
        foreach (var gone in before.Except(now))
        {
            yield return (tick, new Cue(0, () => new AvatarTrackInfo { TrackID = TrackIds.Of(gone) }, Ends: true));
            yield return (tick, new Cue(0, () => BalloonTrack.Appear(gone), Ends: true));
        }
        foreach (var come in now.Except(before))
        {
            yield return (tick, new Cue(0, () => Appear(come)) { Play = new PerformerTrack(this, come).Play });
            yield return (
                tick,
                new Cue(0, () => BalloonTrack.Appear(come)) { Play = new BalloonTrack(this, come).Play }
            );
        }
    }

    /// <summary>Shows a song's title and words, and what the singers hold for it. One that is sung again goes on: who chooses a gift meanwhile isn't disturbed.</summary>
    IEnumerable<(long Tick, Cue Cue)> Singing(long tick, Act act, Sounds.SongSheet song, bool begins, bool ends)
    {
        var words = new SongTrack(
            song,
            song.Title,
            act.Lights,
            now => At(now).Time,
            now => IsSomebodyThanking(act, (int)(now - tick), now)
        );
        if (begins)
            yield return (
                tick,
                new Cue(0, () => SongTrack.Announce(song, act.Colors!.Value.Colors)) { Play = words.Play }
            );
        if (ends)
            yield return (
                tick + act.Length,
                new Cue(0, () => SongTrack.Announce(song, act.Colors!.Value.Colors), Ends: true)
            );
        foreach (var singer in act.Cast.Take(Singers))
        {
            var microphone = new HeldThing(singer, "Microphone") { Turn = Quaternion.Identity };
            yield return (tick, new Cue(0, microphone.Appear) { Play = microphone.Play });
            yield return (tick + act.Length, new Cue(0, microphone.Appear, Ends: true));
        }
    }

    /// <summary>What a performer says for a gift then, or null: nobody talks while a film runs.</summary>
    public string? ThanksOf(Act act, int performer, int time, long tick) =>
        LiveFilm.Find(act.Name) is null
            ? Thanks?.Between(act.BusyTimes, time, tick, performer, act.Cast[0] == performer)
            : null;

    public bool IsSomebodyThanking(Act act, int time, long tick) =>
        act.Cast.Any(performer => ThanksOf(act, performer, time, tick) is not null);

    static IEnumerable<Func<TrackInfo>> Always() =>
        [
            () => Status(LiveStatus.Before),
            () =>
                new AudioTrackInfo
                {
                    TrackID = TrackIds.Sound,
                    SamplingRate = 48000,
                    Channel = 2,
                    FrameSize = SoundTrack.PacketLength,
                    UseTimer = true,
                    Mixer = MixerType.VoiceActor,
                },
            () => new CameraTrackInfo { TrackID = TrackIds.Camera },
            () => new ChatTrackInfo { TrackID = TrackIds.Chat },
            () => new GiftNoticeTrackInfo { TrackID = TrackIds.GiftNotice },
            CrowdNoise.Appear,
            .. FanBoard.Places.Select((_, i) => (Func<TrackInfo>)(() => FanBoard.Appear(i + 1))),
        ];

    /// <summary>One line for all viewers; none any more when it is empty.</summary>
    public static NoticeTrackInfo Notice(string text) =>
        new()
        {
            TrackID = TrackIds.Notice,
            IsActive = text != "",
            Text = text,
        };

    static LiveTrackInfo Status(LiveStatus status) => new() { TrackID = TrackIds.Live, Status = status };

    AvatarTrackInfo Appear(int pellomaId) =>
        new()
        {
            TrackID = TrackIds.Of(pellomaId),
            CharaID = Actor.ModelOf(pellomaId, Costumes),
            IsActive = true,
        };
}

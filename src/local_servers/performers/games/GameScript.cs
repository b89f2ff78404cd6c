using Brevant.Live;
using Brevant.Net;
using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// <summary>The script of a game, written from its beginning to its end: what the performers say and do, bar by bar, and what the live tells of the game meanwhile.</summary>
sealed class GameScript(GamePlan plan, LiveGameType type)
{
    /// <summary>Bars until the start and the number of a round have been shown.</summary>
    const int AfterEffects = 1;

    /// <summary>Bars until the game's name has gone.</summary>
    const int TitleBars = 2;

    /// <summary>Bars between a round's start and its first action, since viewers join in the first seconds after the start.</summary>
    const int StartsBefore = 1;

    const int SecondsForCard = 3;

    /// <summary>Milliseconds in which a placed thing disappears.</summary>
    const int Leaving = 1500;

    /// <summary>The first number for moving things; lower ones belong to what performers hold.</summary>
    const int FirstMoving = 20;

    /// <summary>The second of the things that stand there has the number after this.</summary>
    const int FirstPlaced = 60;

    /// <summary>What performers do while the viewers have their turn.</summary>
    static readonly string[] s_Pastimes = ["listen wait", "far wait", "think wait"];

    readonly string[] marks = ShowTable.MarksFor(plan.Cast.Length);
    readonly List<string[]> rows = [];
    readonly List<Func<int, Cue>> cues = [];
    readonly List<(int At, string Occasion)> moods = [];
    readonly List<(int At, Action<WrittenTrack, long, int> Record)> records = [];
    readonly Random lot = plan.Lot(0);
    readonly HashSet<string> said = [];
    int bar,
        speaker;
    int? roundStart;
    (int, Venue)? move;
    (int, int)? colors;
    Func<int, GameServiceTrackInfo>? last;
    readonly List<Func<TrackInfo>> staying = [];
    readonly List<Func<InstrumentState, int, TrackInfo>> placed = [];

    /// <summary>Completes words that are known only when the game begins.</summary>
    public Func<string, string>? Fill { get; set; }

    /// <summary>Milliseconds since the beginning of the game.</summary>
    public int Time => bar * ShowTable.TalkBar;

    /// <summary>All games in rounds are announced, played and ended in this way. Whoever comes into a round waits for the next.</summary>
    /// <param name="first">0 when the first round is practice.</param>
    public void PlayRounds<TStatus>(Func<TStatus, int, GameServiceTrackInfo> info, Action<int> play, int first = 1)
        where TStatus : struct, Enum
    {
        void TellStep(string step, int round) => Tell(() => info(Enum.Parse<TStatus>(step), round));
        TellStep("Prepared", 0);
        Invite();
        Say("Rule");
        for (var round = first; round <= plan.Rounds; round++)
        {
            roundStart = Time;
            Mood("GameStart");
            play(round);
            roundStart = null;
        }
        TellStep("RankUp", plan.Rounds);
        Say("Bye");
        TellStep("End", plan.Rounds);
        PlayAll(2, "wide", "applaud");
    }

    /// <summary>Invites the viewers to play, once the game's name has disappeared.</summary>
    public void Invite()
    {
        PlayAll(TitleBars, "wide", "wave");
        Say("Invite");
    }

    /// <summary>A comic of so many cards runs over the covered stage, and nothing else happens.</summary>
    /// <param name="name">Below `Live/Common/ComicEffect`.</param>
    public void ShowComic(string name, int cards, Func<int, GameServiceTrackInfo> tell)
    {
        Tell(begin =>
        {
            var info = tell(begin);
            info.PreparedEffects =
            [
                new PreparedEffectInfo
                {
                    EffectType = PreparedEffectType.Comic,
                    Param = $"{name},{cards},{SecondsForCard}",
                },
            ];
            return info;
        });
        PlayAll(ShowTable.BarsFor(cards * SecondsForCard + 1), "wide", "wait");
    }

    /// <summary>What the live tells of the game from now on, or after so many milliseconds.</summary>
    public void Tell(Func<GameServiceTrackInfo> tell, int after = 0) => Tell(_ => tell(), after);

    /// <summary>`tell` hears at which tick the game began.</summary>
    public void Tell(Func<int, GameServiceTrackInfo> tell, int after = 0)
    {
        var (at, start) = (Time + after, roundStart);
        GameServiceTrackInfo Info(int begin)
        {
            var info = tell(begin);
            info.TrackID = TrackIds.OfGame(plan.SettingId);
            info.LiveGameSettingID = plan.SettingId;
            info.StartTick = start is { } round ? begin + round - StartsBefore : 0;
            return info;
        }
        last = tell;
        cues.Add(begin => new Cue(at, () => Info(begin))
        {
            Play = (track, tick) => Play(track, tick, (int)tick - begin),
        });
    }

    /// <summary>Records on the game's own track from now on: `record` is called at each step, with the live's tick and the game's time.</summary>
    public void Record(Action<WrittenTrack, long, int> record) => records.Add((Time, record));

    void Play(WrittenTrack track, long tick, int time) =>
        records.LastOrDefault(one => one.At <= time).Record?.Invoke(track, tick, time);

    /// <summary>Takes all to another stage, from now on.</summary>
    public void Move(Venue to) => move = (Time, to);

    /// <summary>The stage keeps these colours, from now on.</summary>
    public void Color(int with) => colors = (Time, with);

    /// <summary>A gate covers the stage for so many milliseconds until now.</summary>
    public void Cover(int length)
    {
        static TrackInfo Gate() => new TransitionTrackInfo { TrackID = TrackIds.Gate };
        Add(new Cue(Time - length, Gate));
        Add(new Cue(Time, Gate, Ends: true));
    }

    /// <summary>Adds a cue at the current time.</summary>
    public void Add(Cue cue) => Add(_ => cue);

    /// <summary>`cue` hears at which tick the game began.</summary>
    public void Add(Func<int, Cue> cue) => cues.Add(cue);

    /// <summary>A performer holds something up, from one moment until another, both counted from now. It comes and goes with an effect, and may be held larger than it was built.</summary>
    public void Hold(
        int who,
        string thing,
        int from,
        int until,
        AppearanceType effect = AppearanceType.Common,
        GrabHandType hand = GrabHandType.Right,
        float size = 1
    )
    {
        var held = new HeldThing(plan.Cast[who], thing, hand)
        {
            Place = ShowTable.PlaceOf(marks[who]),
            Size = size,
            Effect = effect,
        };
        int begins = Time + from,
            ends = Time + until,
            leaves = ends - Leaving;
        cues.Add(begin => new Cue(begins, () => held.Appear(InstrumentState.Appearance, begin + begins))
        {
            Play = held.Play,
        });
        cues.Add(begin => new Cue(leaves, () => held.Appear(InstrumentState.Disappearance, begin + leaves)));
        Add(new Cue(ends, held.Appear, Ends: true));
    }

    /// <summary>Everybody hears this from now on, or after so many milliseconds, for as long as is told.</summary>
    public void Sound(SoundId.SE sound, int length, int after = 0)
    {
        var at = Time + after;
        SoundTrackInfo Info(int begin) =>
            new()
            {
                TrackID = TrackIds.PlayedSounds,
                SoundList =
                [
                    new SoundData
                    {
                        Tick = begin + at,
                        ID = (int)sound,
                        Length = length / 1000f,
                    },
                ],
            };
        cues.Add(begin => new Cue(at, () => Info(begin)));
        cues.Add(begin => new Cue(at + length, () => Info(begin), Ends: true));
    }

    /// <summary>Something that moves over the stage from now on, for so many milliseconds; `play` hears the game's time.</summary>
    public void Move(string thing, int until, Action<WrittenTrack, long, int> play, int number = 0)
    {
        var at = Time;
        InstrumentTrackInfo Appear() => StageThing.Announce(TrackIds.OfThing(FirstMoving + number), thing);
        cues.Add(begin => new Cue(at, Appear) { Play = (track, tick) => play(track, tick, (int)tick - begin) });
        cues.Add(_ => new Cue(at + until, Appear, Ends: true));
    }

    /// <summary>A thing that stands on the stage until the game is over. It comes and goes with an effect; `play` records what is shown on it.</summary>
    public void Place(
        string thing,
        Vector3 place,
        AppearanceType effect = AppearanceType.Common,
        Action<WrittenTrack, long>? play = null
    )
    {
        var track = TrackIds.OfThing(placed.Count == 0 ? 0 : FirstPlaced + placed.Count);
        TrackInfo Announce(InstrumentState state, int tick) =>
            StageThing.Announce(track, thing, place, effect, state, tick);
        var at = Time;
        cues.Add(begin => new Cue(at, () => Announce(InstrumentState.Appearance, begin + at)) { Play = play });
        staying.Add(() => Announce(InstrumentState.Disappearance, 0));
        placed.Add(Announce);
    }

    /// <summary>A track that is there until the game is over.</summary>
    public void Stay(Func<TrackInfo> appear)
    {
        Add(new Cue(Time, appear));
        staying.Add(appear);
    }

    /// <summary>What the neighbours write about from now on: one or more occasions of `audience.csv`.</summary>
    public void Mood(string occasion) => moods.Add((Time, occasion));

    /// <summary>Lets the next performer say a line for this occasion.</summary>
    public void Say(string occasion, string camera = "near", int leastBars = 1) =>
        Say(FindNew(occasion) ?? plan.Texts.Choose($"{type}", occasion, plan.Cast[speaker], lot), camera, leastBars);

    /// <summary>A line for the occasion that nobody has said in this game yet; null when there is none.</summary>
    GameLine? FindNew(string occasion) => plan.Texts.Choose($"{type}", occasion, plan.Cast[speaker], lot, said);

    /// <summary>Lets the next performer say a line that belongs to the game itself.</summary>
    public void Say(GameLine line, string camera = "near", int leastBars = 1)
    {
        said.Add(line.Text);
        var bars = Math.Max(leastBars, (line.Text.Length * Line.SignTime + ShowTable.TalkBar - 1) / ShowTable.TalkBar);
        Play(bars, camera, speaker, line.Part);
        speaker = (speaker + 1) % marks.Length;
    }

    /// <summary>Words of the game's own while the viewers think, for so many bars altogether; the others wait and talk.</summary>
    public void Ask(GameLine question, int bars, string occasion)
    {
        var begin = bar;
        Play(AfterEffects, "wide", 0, "ready");
        Say(question, "wide");
        Wait(bars - (bar - begin), occasion);
    }

    /// <summary>A few words without a game around them.</summary>
    public Act Remark(string occasion, Func<string, string> read)
    {
        Say(occasion);
        PlayAll(1, "wide", "bow");
        return new ShowTable(
            $"{type}{occasion}{plan.LiveId}-{plan.SettingId}",
            [
                ["marks", "", "", .. marks],
                .. rows,
            ]
        ).Talk("", plan.Cast, Time, read);
    }

    /// <summary>They talk now and then while the viewers think, for so many bars altogether; between that they do `meanwhile`, or look and listen to what the viewers do.</summary>
    public void Wait(int bars, string occasion, string? meanwhile = null)
    {
        const int Pause = 2;
        var end = bar + bars;
        string Meanwhile() => meanwhile ?? s_Pastimes[bar % s_Pastimes.Length];
        while (end - bar > 2 * Pause && FindNew(occasion) is { } line)
        {
            Play(Pause, "wide", speaker, Meanwhile());
            Say(line, "wide");
        }
        if (end < bar)
            throw new InvalidOperationException($"what is said at {type}.{occasion} lasts too long");
        if (end > bar)
            Play(end - bar, "wide", speaker, Meanwhile());
    }

    /// <summary>One does something, the others look on.</summary>
    public void Play(int bars, string camera, int who, string part)
    {
        var row = new string[3 + marks.Length];
        row[0] = $"talk {bar + 1}";
        row[1] = camera == "near" ? $"near {who + 1}" : camera;
        row[2] = "warm";
        for (var i = 0; i < marks.Length; i++)
            row[3 + i] = i == who ? part : $"look {who + 1}";
        rows.Add(row);
        bar += bars;
    }

    /// <summary>All do the same. The first one speaks for them, since balloons side by side would cover one another.</summary>
    public void PlayAll(int bars, string camera, string part)
    {
        var move = part.Split(':')[0];
        rows.Add([$"talk {bar + 1}", camera, "warm", .. marks.Select((_, i) => i == 0 ? part : move)]);
        bar += bars;
    }

    public Act Perform(GameHost host, Func<string, string> read)
    {
        var leaves = Time - Leaving;
        foreach (var announce in placed)
            cues.Add(begin => new Cue(leaves, () => announce(InstrumentState.Disappearance, begin + leaves)));
        foreach (var appear in staying)
            Add(new Cue(Time - 1, appear, Ends: true));
        Tell(last!, -1);
        var talk = Talk($"Game{type}{plan.LiveId}-{plan.SettingId}", words => words);
        if (Fill is not null)
            talk = talk.Later(() => Talk("", Fill));
        return talk with
        {
            Game = host,
            IsSecret = host.IsSecret,
            Moods = moods,
            Move = move,
            Colors = colors,
            Cues = begin => [.. cues.SkipLast(1).Select(cue => cue(begin)), cues[^1](begin) with { Ends = true }],
        };

        Act Talk(string name, Func<string, string> fill)
        {
            var act = new ShowTable(
                name,
                [
                    ["marks", "", "", .. marks],
                    .. rows.Select(row => Array.ConvertAll(row, cell => fill(cell))),
                ]
            ).Talk(host.Title, plan.Cast, Time, read);
            return act with { MakeLines = () => [.. act.Lines.Where(line => !host.Shows(line.Words))] };
        }
    }
}

using Brevant.Live;

namespace LocalServers.Performers;

/// <summary>One live as all its viewers see it. It begins at its time, whoever looks.</summary>
sealed class Broadcast(Playbill playbill) : IDisposable
{
    /// <summary>An act that can't be known earlier is prepared so many milliseconds before it begins.</summary>
    const int Ahead = 5000;

    /// <summary>The crowd is so far ahead of those who watch it.</summary>
    const int Moment = 1000;

    /// <summary>Held by whoever lets the live go on: those who ask for files, and those who hear it live.</summary>
    readonly Lock playing = new();

    bool hasPlayed;
    string notice = "";
    volatile bool isDisposed;

    public Playbill Playbill => playbill;
    public Guestbook Guests { get; } = new();
    public PlayedRecords Real { get; } = new();
    public Viewers Viewers { get; } = new();

    /// <summary>The people of the town; without them the house is empty.</summary>
    public Crowd? Crowd { get; init; }

    /// <summary>Starts the devices of performers who play with a viewer; without it, none do.</summary>
    public PartnerDesk? Partners { get; init; }

    /// <summary>Comes with each line from such a device.</summary>
    public event Action<string>? PartnerTold;

    public void Tell(string line) => PartnerTold?.Invoke(line);

    /// <summary>The duel that runs, or was the last.</summary>
    public DuelPlay? Duel { get; private set; }

    LiveFiles Files => field ??= new LiveFiles(playbill.Curtained, Guests, Real);
    LiveFiles SecretFiles => field ??= new LiveFiles(playbill, Guests, Real);

    /// <summary>The files for everybody, or for those who may hear secrets too.</summary>
    public LiveFiles FilesFor(bool isAdmitted)
    {
        Play();
        return isAdmitted ? SecretFiles : Files;
    }

    /// <summary>Unix milliseconds.</summary>
    public long Start { get; private set; }

    /// <summary>Whoever is the first to look lets the rest be prepared, beside everything else.</summary>
    public void BeginAt(DateTime start)
    {
        if (Start != 0)
            return;
        Start = new DateTimeOffset(start).ToUnixTimeMilliseconds();
        new Thread(Prepare)
        {
            IsBackground = true,
            Priority = ThreadPriority.Lowest,
            Name = $"preparing live {playbill.LiveId}",
        }.Start();
    }

    /// <summary>Bytes. Whoever has left more behind has made sounds.</summary>
    const long Much = 32 << 20;

    /// <summary>Milliseconds. Songs that are being made leave 100 MB a second, which would pile up to half a gigabyte if nobody looked after it.</summary>
    const int TidyPause = 500;

    void Prepare()
    {
        var hasMadeMuch = false;
        foreach (var (tick, act) in playbill.Acts())
            if (!isDisposed && !act.IsLate && tick + act.Length > Tick)
                hasMadeMuch |= Prepare(act);
        // Only this gives the memory back to the machine. Few objects are in use in a live, so nobody notices the pause.
        if (hasMadeMuch)
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        for (; !isDisposed && Tick < playbill.EndTick; Thread.Sleep(Ahead / 5))
            foreach (var (tick, act) in playbill.Acts())
                if (act.IsLate && Tick > tick - Ahead && Tick < tick)
                    Prepare(act);
    }

    /// <summary>Answers whether sounds had to be made.</summary>
    static bool Prepare(Act act)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        using var tidying = new Timer(_ => TidyUp(), null, TidyPause, TidyPause);
        try
        {
            act.Prepare();
        }
        catch (Exception error)
        {
            Console.Error.WriteLine($"{act.Name} can't be prepared: {error}");
        }
        if (GC.GetAllocatedBytesForCurrentThread() - before <= Much)
            return false;
        TidyUp();
        return true;
    }

    static void TidyUp() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);

    public required ServerClock Clock { private get; init; }

    long Now => new DateTimeOffset(Clock.Now).ToUnixTimeMilliseconds();

    /// <summary>Where the live is now, in its own time.</summary>
    public long Tick => Playbill.FirstTick + Now - Start;

    /// <summary>The town's people do what they will have done in a moment. As soon as a viewer is there, and once, a duel begins.</summary>
    public void Play()
    {
        lock (playing)
        {
            Crowd?.Play(Guests, Start == 0 ? long.MaxValue : Tick + Moment);
            if (Duel is null && !hasPlayed && Partners is not null && Playbill.Duel is not null && Viewers.AreThere)
                Duel = DuelPlay.Begin(this, Partners);
        }
    }

    /// <summary>Shows all who watch or play one line, until there is another or none.</summary>
    public void Announce(string text)
    {
        lock (playing)
        {
            if (text == notice)
                return;
            notice = text;
        }
        var info = Playbill.Notice(text);
        info.Tick = Tick;
        Real.Add(StaticSerializer.Serialize(info));
        Duel?.Announce(text);
    }

    /// <summary>What has been decided by then takes effect. The town's gifts count for that, also when nobody watches.</summary>
    public void Settle(long tick)
    {
        lock (playing)
            Crowd?.Play(Guests, tick + Moment);
        playbill.Settle(tick);
    }

    /// <summary>Whether a performer is on the stage, or comes back to it. The acts that follow a duel are only known when it is over.</summary>
    public bool IsStillSeen(int performer) =>
        Duel is { IsPlaying: true }
        || playbill.Acts().Any(one => one.Tick + one.Act.Length > Tick && one.Act.Cast.Contains(performer));

    /// <summary>The duel that was played before the servers were started again. One that lies ahead, since the clock went back, is played anew.</summary>
    public void Restore(long now) =>
        hasPlayed = Partners?.Remember(this) is { } past && past.End <= now && past.Show(Playbill, Real);

    public void Dispose()
    {
        isDisposed = true;
        Duel?.Dispose();
    }

    public Quorix.Pelloma.Streaming.CdnPlaylist OnAir(LiveFiles files) => files.OnAir(Start, Now);
}

using Brevant.Live;

namespace LocalServers.Performers;

/// <summary>One live as all its viewers see it. It begins at its time, whoever looks.</summary>
sealed class Broadcast(Playbill playbill) : IDisposable
{
    /// <summary>Milliseconds before an act begins at which it is prepared if it can't be written earlier.</summary>
    const int Ahead = 5000;

    /// <summary>Milliseconds by which the crowd acts ahead of the viewers' time.</summary>
    const int Moment = 1000;

    /// <summary>Held while the live's state advances, since both requests for files and the live stream do that.</summary>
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

    /// <summary>Sets the start, and prepares the acts in the background. Only the first call has an effect.</summary>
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

    /// <summary>Bytes of garbage from which on it is clear that sounds were made.</summary>
    const long Much = 32 << 20;

    /// <summary>Milliseconds between collections. Songs in the making leave 100 MB of garbage a second, which would pile up to half a gigabyte.</summary>
    const int TidyPause = 500;

    void Prepare()
    {
        var hasMadeMuch = false;
        foreach (var (tick, act) in playbill.Acts())
            if (!isDisposed && !act.IsLate && tick + act.Length > Tick)
                hasMadeMuch |= Prepare(act);
        // Only a compacting collection returns the memory to the machine. A live has few objects, so nobody notices the pause.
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

    /// <summary>Lets the crowd act up to a moment from now, and begins the live's duel once there is a viewer.</summary>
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

    /// <summary>Applies what is decided by that tick, such as the early end of a game. The crowd's gifts count for that, even if nobody watches.</summary>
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
    public void Restore(long now)
    {
        if (Partners?.Remember(this) is not { } past || past.End > now)
            return;
        // What viewers had decided by then may have moved the act whose place it took.
        Settle(past.Begin);
        hasPlayed = past.Show(Playbill, Real);
    }

    public void Dispose()
    {
        isDisposed = true;
        Duel?.Dispose();
    }

    public Quorix.Pelloma.Streaming.CdnPlaylist OnAir(LiveFiles files) => files.OnAir(Start, Now);
}

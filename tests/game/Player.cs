using System.Collections.Concurrent;
using System.Diagnostics;
using System.Runtime.CompilerServices;
using Brevant;
using Brevant.Net;
using Brevant.Vantu;
using LocalServers;
using LocalServers.Game;
using Quorix.FileDownload;
using Tests.Game.Home;
using Tests.Game.Maps;
using Tests.LocalServers;

namespace Tests.Game;

/// <summary>The whole game on its own local servers, without a display. A test plays it with a finger, by the words on the screen. For the collection "engine".</summary>
public sealed partial class Player : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("player-").FullName;
    readonly ConcurrentQueue<string> errors = [];
    EngineHost engine;

    readonly Journal? journal;
    readonly EngineOptions options;
    Film? film;
    readonly Stopwatch watch = Stopwatch.StartNew();

    /// <summary>The id of a player who has come to a part of the story; null for ひなた and newcomers.</summary>
    readonly string? himself;

    /// <summary>The second of the watch up to which the game has played.</summary>
    double played;

    /// <summary>Starts the game for somebody who has just installed it, or has come to a part of the story. Otherwise he is ひなた, who knows all and has much of everything.</summary>
    public Player(bool isNew = false, EngineMode? mode = null, int part = 0)
    {
        Servers = StartServers();
        Servers.Game.Clock.StandAt(TestServers.Day);
        EngineLog.Written += Hear;
        var options = GameProgram.Options(
            folder,
            Path.Combine(ServerSettings.FindContent(), "built_in"),
            mode ?? Album.Mode
        );
        // Small pictures are drawn quickly; those of an album need the full size.
        var isSmall = mode == EngineMode.OffScreen && !Album.IsOpen;
        this.options = isSmall ? options with { Width = 270, Height = 480 } : options;
        engine = new EngineHost(this.options);
        try
        {
            PH.Hash = [Servers.Relays.Fingerprint];
            GameProgram.UseServer(Servers.Url);
            GameProgram.FetchFromHere();
            // Removes the handler of token changes that an earlier player has left.
            GameProgram.UseAccount("");
            if (part > 0)
            {
                himself = Journey.Begin(Servers.Game, part);
                GameProgram.SignIn(token => token == "" ? Servers.Game.Accounts.NewToken(himself) : token);
            }
            else if (!isNew)
                GameProgram.SignIn(Servers.Game.SignInFirstUser);
            // However long the start took, the first letter has to come at noon.
            Servers.Game.Clock.Now = TestServers.Day;
            if (Journal.IsOpen)
                journal = new Journal(Path.Combine(ServerFolder, "users.db"));
            GameProgram.Begin();
        }
        catch
        {
            // Else all later tests would only tell that the engine runs already.
            Dispose();
            throw;
        }
    }

    public ServerHost Servers { get; private set; }

    /// <summary>True when the game mustn't run faster than real time. Lives need it: their sound comes at its own pace, and a game that runs ahead loses it.</summary>
    public bool KeepsTime { get; set; }

    /// <summary>Seconds of a frame while the test waits for something. Long frames let a whole evening pass sooner.</summary>
    public float WaitingFrame { get; set; } = 1f / 60;

    /// <summary>Saves the player as a `Journey`, from which other tests start at this part of the story.</summary>
    public void KeepJourney(int part) =>
        Journey.Write(Path.Combine(ServerFolder, "users.db"), Servers.Game.Clock.Now, part);

    /// <summary>His id at the servers. Before the game has signed in, that is the player of the journey, or ひなた.</summary>
    public string Id =>
        UserManager.IsValid() && UserManager.I.UserData is { } known
            ? known.Id
            : himself ?? Newcomer.First(Servers.Game.Store, Servers.Game.Master, Servers.Game.Clock.Now);

    /// <summary>Calls the servers' rules in the player's name.</summary>
    internal Call Call() => new(Servers.Game, Id, new ResponseBase());

    /// <summary>Fails when the log has errors, or when something isn't as it always is on the walk or at home (`Missing`).</summary>
    public void AssertNoErrors([CallerFilePath] string file = "", [CallerMemberName] string test = "")
    {
        journal?.Write($"{Path.ChangeExtension(file, null).TrimStart('/')}/{test}");
        if (IsWalking)
            WalkLook.SendNews();
        // Asked only once a frame: the next request may be changing what the servers keep.
        var missing = Missing();
        for (var left = new Patience(); missing != "" && !left.IsOver; missing = Missing())
            Step();
        Assert.Equal("", missing);
        if (IsWalking && WalkLook.IsOutside)
            AssertHolds("town-rest", AtRest.Facts);
        Assert.True(errors.IsEmpty, string.Join('\n', errors));
    }

    /// <summary>Names what isn't as it always is on the walk or at home: a sound of something earlier that still plays, something in the player's way, or belongings that the game and the servers know differently. Empty when all is well.</summary>
    public string Missing() =>
        IsWalking && LoopedSounds().FirstOrDefault() is { } sound ? $"an end of the sound {sound}"
        : IsWalking && WalkLook.Missing() is { Length: > 0 } walk ? walk
        : HomeLook.IsAlone && HomeLook.Missing() is { Length: > 0 } home ? home
        : WithoutMaterial() is { } thing ? $"the look of {thing.Path}"
        : KeptLook.Difference(Servers.Game);

    /// <summary>Returns the errors since the last call, for tests that go on in spite of them.</summary>
    public string[] TakeErrors()
    {
        var taken = errors.ToArray();
        errors.Clear();
        return taken;
    }

    /// <summary>A model that is there but can't be drawn, since it has no material.</summary>
    static SceneObject? WithoutMaterial() =>
        SceneObject
            .FindAll<MeshRenderer>()
            .Find(model => model is { Enabled: true, Mesh: not null, Material: null })
            ?.Object;

    /// <summary>Ends the program as if the machine had lost its power, and starts it again.</summary>
    public void Restart()
    {
        var saved = Directory.GetFiles(folder).ToDictionary(file => file, File.ReadAllBytes);
        EngineLog.Written -= Hear;
        engine.Dispose();
        EngineLog.Written += Hear;
        foreach (var file in Directory.GetFiles(folder))
            File.Delete(file);
        foreach (var (file, bytes) in saved)
            File.WriteAllBytes(file, bytes);
        engine = new EngineHost(options);
        GameProgram.UseServer(Servers.Url);
        GameProgram.UseAccount("");
        GameProgram.SignIn(token => token);
        GameProgram.Begin();
    }

    public void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
            Advance(1f / 60);
    }

    /// <summary>Lets so many seconds of the game pass.</summary>
    public void Rest(float seconds)
    {
        for (var end = Clock.RealTime + seconds; Clock.RealTime < end; )
            Wait();
    }

    /// <summary>Minimises the window for so long.</summary>
    public void StayAway(TimeSpan time)
    {
        engine.Suspend();
        Servers.Game.Clock.Now += time;
        engine.Resume(time.TotalSeconds);
    }

    void Wait()
    {
        Advance(WaitingFrame);
        // Servers and loads have threads of their own.
        Thread.Sleep(1);
    }

    void Advance(float seconds)
    {
        engine.Step(seconds);
        Listen();
        journal?.Look();
        film?.Look();
        if (!KeepsTime)
            return;
        played = Math.Max(played + seconds, watch.Elapsed.TotalSeconds - seconds);
        while (watch.Elapsed.TotalSeconds < played)
            Thread.Sleep(1);
    }

    /// <summary>Frames after which `WaitFor` gives up, also when its condition lets the game run by itself.</summary>
    const int MostFrames = 40_000;

    /// <summary>Lets the game run until this holds.</summary>
    public void WaitFor(Func<bool> holds, string what)
    {
        var first = Clock.FrameCount;
        for (var left = new Patience(); !holds(); )
        {
            if (left.IsOver || Clock.FrameCount - first > MostFrames)
                Assert.Fail(
                    $"{what} didn't come. On the screen: {string.Join(" | ", Words())}\nErrors: {string.Join('\n', errors)}"
                );
            Wait();
        }
    }

    public void WaitFor<T>()
        where T : Component => WaitFor(() => SceneObject.FindAny<T>() is not null, typeof(T).Name);

    public void Dispose()
    {
        engine.Dispose();
        EngineLog.Written -= Hear;
        Servers.Dispose();
        // Another thread may still be saving a picture there.
        for (var tries = 0; Directory.Exists(folder); tries++)
            try
            {
                Directory.Delete(folder, recursive: true);
            }
            catch (IOException) when (tries < 500)
            {
                Thread.Sleep(10);
            }
    }

    string ServerFolder => Path.Combine(folder, "servers");

    ServerHost StartServers()
    {
        var servers = TestServers.Start(new ServerSettings { DataFolder = ServerFolder });
        servers.Game.Failed = errors.Enqueue;
        return servers;
    }

    /// <summary>
    /// Log entries that aren't errors. A machine that is busy with other tests loads late: the game asks again, and its seconds fly past meanwhile.
    /// A menu that opens over the words about a find ends them early, and the way to the title breaks off what still loads.
    /// </summary>
    static readonly string[] s_Harmless =
    [
        "Toastコールバック消失",
        nameof(DownloadTimeOutException),
        "force hide loading",
        "force hide downloading",
        "限界時間",
        "never came",
        "Abort Download Request",
    ];

    void Hear(LogKind kind, string text, string details)
    {
        if ((kind is LogKind.Error or LogKind.Exception) && !s_Harmless.Any(text.Contains))
            errors.Enqueue($"{text}\n{details}".TrimEnd());
    }
}

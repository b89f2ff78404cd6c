using System.Collections.Concurrent;
using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Brevant;
using Brevant.Net;
using Brevant.Vantu;
using Desktop;
using LocalServers;
using LocalServers.Game;
using Quorix.FileDownload;
using Tests.Game.Home;
using Tests.Game.Maps;

namespace Tests.Game;

/// <summary>The whole game on its own local servers, without a display. A test plays it with a finger, by the words on the screen. For the collection "engine".</summary>
public sealed class Player : IDisposable
{
    /// <summary>Each run begins on the same plain day, so that all who play see the same dates, shows and shops.</summary>
    static readonly DateTime s_Day = new(2027, 1, 14, 12, 0, 0);

    readonly string folder = Directory.CreateTempSubdirectory("player-").FullName;
    readonly ConcurrentQueue<string> errors = [];
    readonly EngineHost engine;

    readonly Journal? journal;
    Film? film;
    readonly Stopwatch watch = Stopwatch.StartNew();

    /// <summary>A consumable item with which tests fill the bag.</summary>
    const int Snack = 4000003;

    /// <summary>The id of a player who has come to a part of the story; null for ひなた and newcomers.</summary>
    readonly string? himself;

    /// <summary>The second of the watch up to which the game has played.</summary>
    double played;

    /// <summary>The finger that holds something while another one taps.</summary>
    const int Resting = 1;
    Box? held;
    Vector2 restsAt;

    /// <summary>Starts the game for somebody who has just installed it, or has come to a part of the story. Otherwise he is ひなた, who knows all and has much of everything.</summary>
    public Player(bool isNew = false, EngineMode mode = EngineMode.Bare, int part = 0)
    {
        Servers = StartServers(0);
        Servers.Game.Clock.StandAt(s_Day);
        EngineLog.Written += Hear;
        var options = GameProgram.Options(folder, Path.Combine(ServerSettings.FindContent(), "built_in"), mode);
        // Small pictures are drawn quickly; those of an album need the full size.
        var isSmall = mode == EngineMode.OffScreen && !Album.IsOpen;
        engine = new EngineHost(isSmall ? options with { Width = 270, Height = 480 } : options);
        PH.Hash = [Servers.Relays.Fingerprint];
        GameProgram.UseServer(Servers.Url);
        PreDownloader.QuietBytes = long.MaxValue;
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
        Servers.Game.Clock.Now = s_Day;
        if (Journal.IsOpen)
            journal = new Journal(Path.Combine(ServerFolder, "users.db"));
        GameProgram.Begin();
    }

    public ServerHost Servers { get; private set; }

    /// <summary>True when the game mustn't run faster than real time. Lives need it: their sound comes at its own pace, and a game that runs ahead loses it.</summary>
    public bool KeepsTime { get; set; }

    /// <summary>Seconds of a frame while the test waits for something. Long frames let a whole evening pass sooner.</summary>
    public float WaitingFrame { get; set; } = 1f / 60;

    /// <summary>Saves the player as a `Journey`, from which other tests start at this part of the story.</summary>
    public void KeepJourney(int part) =>
        Journey.Write(Path.Combine(ServerFolder, "users.db"), Servers.Game.Clock.Now, part);

    /// <summary>Gives him these items. Call it before he has entered the game.</summary>
    public void Give(params CommonItem[] items)
    {
        var call = Call();
        foreach (var item in items)
            call.Give(item);
    }

    /// <summary>Takes away all but so many stamps and so much gold. Call it once he has entered the game.</summary>
    public void KeepOnly(int stamps, int gold)
    {
        var call = Call();
        var held = (
            Stamps: call.Find<UserItem>($"{CommonItem.MEMORY_PIECE_ID}")!.Amount,
            Gold: call.Find<UserCurrentGold>()!.Gold
        );
        call.PayItem(CommonItem.MEMORY_PIECE_ID, held.Stamps - stamps);
        call.PayGold(held.Gold - gold, held.Gold);
        UserManager.I.ApplyUserDataSet(call.News);
    }

    /// <summary>Sets how much he has of an item. Call it once he has entered the game.</summary>
    public void SetAmount(int item, int amount)
    {
        var call = Call();
        var more = amount - (call.Find<UserItem>($"{item}")?.Amount ?? 0);
        if (more < 0)
            call.PayItem(item, -more);
        else
            call.Give(CommonItem.Of(CommonItemType.Item, item, more));
        UserManager.I.ApplyUserDataSet(call.News);
    }

    /// <summary>Sets how many coins he has.</summary>
    public void SetCoins(int amount) => SetAmount(CommonItem.COIN_ITEM_ID, amount);

    public void SetGold(int amount)
    {
        var call = Call();
        var held = call.Find<UserCurrentGold>()!.Gold;
        if (amount < held)
            call.PayGold(held - amount, held);
        else
            call.Give(CommonItem.Gold(amount - held));
        UserManager.I.ApplyUserDataSet(call.News);
    }

    /// <summary>Sets what is left in the robot's battery.</summary>
    public void SetStrength(int amount)
    {
        var call = Call();
        var stamina = call.Find<Stamina>()!;
        stamina.Amount = amount;
        call.Change(stamina);
        UserManager.I.ApplyUserDataSet(call.News);
        SceneObject
            .FindAny<MapManager>()
            ?.Dispatcher.Dispatch(MapPlayerStaminaController.ReceiveEvent.SyncStamina, stamina);
    }

    /// <summary>Fills the robot's bag, so that nothing more finds room.</summary>
    public void FillBag()
    {
        var call = Call();
        while (call.Give(CommonItem.Of(CommonItemType.ConsumableItem, Snack, 1)) > 0) { }
        UserManager.I.ApplyUserDataSet(call.News);
    }

    /// <summary>His id at the servers. Before the game has signed in, that is the player of the journey, or ひなた.</summary>
    public string Id =>
        UserManager.IsValid() && UserManager.I.UserData is { } known
            ? known.Id
            : himself ?? Newcomer.First(Servers.Game.Store, Servers.Game.Master, Servers.Game.Clock.Now);

    /// <summary>Calls the servers' rules in the player's name.</summary>
    internal Call Call() => new(Servers.Game, Id, new ResponseBase());

    /// <summary>Lets requests fail from now on, by a list as in the servers' file `troubles.json`. A new list replaces the old one.</summary>
    public void MakeTrouble(string requests) =>
        File.WriteAllText(Path.Combine(ServerFolder, "troubles.json"), $"{{\"requests\": [{requests}]}}");

    /// <summary>Sends one line of notice to all games; null takes it away.</summary>
    public void MakeNotice(string? notice) =>
        File.WriteAllText(Path.Combine(ServerFolder, "troubles.json"), $"{{\"notice\": \"{notice}\"}}");

    /// <summary>Sets the state of the whole service: `notStarted`, `registrationStopped` or `recommendUpdate`; null when all is well.</summary>
    public void MakeServiceState(string? state) =>
        File.WriteAllText(Path.Combine(ServerFolder, "troubles.json"), state is null ? "{}" : $"{{\"{state}\": true}}");

    /// <summary>Interrupts the live that is on air, with this state; null lets it go on.</summary>
    public void BreakLive(LiveStatusState? state) =>
        File.WriteAllText(
            Path.Combine(ServerFolder, "troubles.json"),
            state is null ? "{}" : $"{{\"live\": \"{state}\"}}"
        );

    /// <summary>Stops the servers until `ReturnServers`: no request is answered.</summary>
    public void StopServers() => Servers.Dispose();

    public void ReturnServers()
    {
        var time = Servers.Game.Clock.Now;
        Servers = StartServers(new Uri(Servers.Url).Port);
        Servers.Game.Clock.Now = time;
        GameProgram.UseServer(Servers.Url);
    }

    /// <summary>Fails when the log has errors, or when something isn't as it always is on the walk or at home (`Missing`).</summary>
    public void AssertNoErrors([CallerFilePath] string file = "", [CallerMemberName] string test = "")
    {
        journal?.Write($"{Path.ChangeExtension(file, null).TrimStart('/')}/{test}");
        if (IsWalking)
            WalkLook.SendNews();
        for (var left = new Patience(); Missing() != "" && !left.IsOver; )
            Step();
        Assert.Equal("", Missing());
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

    /// <summary>The sound effects since the test began, except for those that ended within a frame.</summary>
    readonly HashSet<SoundId.SE> heard = [];
    readonly List<AudioSource> sources = [];

    void Listen()
    {
        if (!SoundManager.IsValid())
            return;
        foreach (var source in SoundManager.I.Object.GetAllInChildren(into: sources))
            if (source is { IsPlaying: true, Clip: { } clip } && EffectOf(clip) is { } effect)
                heard.Add(effect);
    }

    static SoundId.SE? EffectOf(AudioClip clip) =>
        Path.GetFileName(clip.AssetName) is var name && name.StartsWith("SE_")
            ? (SoundId.SE)int.Parse(name["SE_".Length..])
            : null;

    /// <summary>The player has heard these by now.</summary>
    public void AssertHeard(params SoundId.SE[] effects) => Assert.Empty(effects.Except(heard));

    /// <summary>Effects that play in a loop, except for those of the surroundings, which may.</summary>
    static IEnumerable<string> LoopedSounds() =>
        from source in SceneObject.FindAll<AudioSource>()
        where source is { IsPlaying: true, Loops: true, Clip: not null }
        let id = EffectOf(source.Clip!)
        where id is not null && !$"{id}".StartsWith("MapEnvironment")
        select $"{id}";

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

    public bool Sees(string words) => Words().Any(text => text.Contains(words));

    /// <summary>Waits until a control with these words can be pressed, and presses it.</summary>
    public void Tap(string words) => TapFirst(() => Controls(words), words);

    /// <summary>Waits for a control without words, found by its name in the template or by its icon, and presses it.</summary>
    public void TapNamed(string name) => TapFirst(() => Named(name), name);

    static IEnumerable<Control> Named(string name) =>
        SceneObject
            .FindAll<Control>()
            .Where(control =>
                control.Object.Name == name
                || control
                    .Object.GetAllInChildren<Image>()
                    .Any(image => Path.GetFileName(image.Sprite?.AssetName) == name)
            );

    /// <summary>Presses one button after the other. Each is given by its words, or by its name after a #.</summary>
    public void Follow(string way)
    {
        foreach (var step in way.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            Rest();
            // A screen may still load what its buttons lead to.
            TapFirst(() => (step.StartsWith('#') ? Named(step[1..]) : Controls(step)).Where(ScreenText.IsHeard), step);
        }
        Rest();

        void Rest()
        {
            Step(30);
            WaitFor(
                () =>
                    !OutGameUIManager.I.UIStacker.IsBusy
                    && SceneObject.FindAny<MapUIManager>()?.Stacker.IsBusy != true
                    && !(MyRoomUIManager.IsValid() && MyRoomUIManager.I.UIStacker.IsBusy)
                    && !InputManager.I.UIBlocker.IsLocked,
                "rest"
            );
        }
    }

    void TapFirst(Func<IEnumerable<Control>> find, string what)
    {
        Control? control = null;
        var since = Stopwatch.StartNew();
        WaitFor(
            () =>
            {
                control = find().FirstOrDefault(Reach.CanPress);
                // The folding map opens by itself to show a new quest; on a busy machine that may interrupt something else.
                if (control is null && since.Elapsed > s_Late && Sees("歩いた国"))
                {
                    since.Restart();
                    Press(Key.Escape);
                }
                return control is not null;
            },
            $"a way to press {what}"
        );
        Tap(control!);
    }

    /// <summary>Presses it if it can be pressed now.</summary>
    public void TryTap(string words)
    {
        if (Controls(words).LastOrDefault(Reach.CanPress) is { } control)
            Tap(control);
    }

    public void Tap(Control control)
    {
        BringIntoSight(control);
        WaitFor(() => Reach.CanPress(control), $"a way to press {control.Object}");
        var place = Reach.PlaceOf(control.Box);
        engine.Touch(0, TouchPhase.Began, place);
        Step();
        engine.Touch(0, TouchPhase.Ended, place);
        Step();
    }

    /// <summary>Pulls the page on which it lies, as far as that goes. The finger stays at the page's edge, where it moves nothing else.</summary>
    public void BringIntoSight(Control control)
    {
        const float longest = .3f;
        if (Reach.CanPress(control) || control.Object.GetInParents<ScrollArea>() is not { Vertical: true } area)
            return;
        var middle = Reach.PlaceOf(area.Viewport);
        var finger = new Vector2(.015f, middle.Y);
        for (var before = float.NaN; ; )
        {
            var off = middle.Y - Reach.PlaceOf(control.Box).Y;
            if (MathF.Abs(off) < .05f || off == before)
                return;
            before = off;
            var way = new Vector2(0, Math.Clamp(off, -longest, longest));
            engine.Touch(0, TouchPhase.Began, finger);
            for (var i = 1; i <= 5; i++)
            {
                Step();
                engine.Touch(0, TouchPhase.Moved, finger + way * i / 5);
            }
            // at rest, so that the page stays where it is
            Step(20);
            engine.Touch(0, TouchPhase.Ended, finger + way);
            Step(20);
        }
    }

    /// <summary>Touches the world itself, at a place of the screen from 0 to 1, counted from the lower left.</summary>
    public void Touch(Vector2 place)
    {
        engine.Touch(0, TouchPhase.Began, place);
        Step();
        engine.Touch(0, TouchPhase.Ended, place);
        Step();
    }

    /// <summary>Puts a finger down, moves it by `way` and keeps it there for some frames.</summary>
    public void Pull(Vector2 place, Vector2 way, int frames)
    {
        engine.Touch(0, TouchPhase.Began, place);
        Step();
        engine.Touch(0, TouchPhase.Moved, place + way);
        Step(frames);
        engine.Touch(0, TouchPhase.Ended, place + way);
        Step();
    }

    /// <summary>Two fingers come down beside this place, so far from each other, and go apart or together and `way`, or round each other to the left.</summary>
    public void PullWithTwo(Vector2 place, float apart, float thenApart, Vector2 way = default, float degrees = 0)
    {
        const int steps = 10;
        Put(TouchPhase.Began, 0);
        for (var i = 1; i <= steps; i++)
            Put(TouchPhase.Moved, i / (float)steps);
        Put(TouchPhase.Ended, 1);

        void Put(TouchPhase phase, float share)
        {
            var (up, along) = MathF.SinCos(float.DegreesToRadians(degrees * share));
            var half = float.Lerp(apart, thenApart, share) / 2 * new Vector2(along, up * Screen.Width / Screen.Height);
            engine.Touch(0, phase, place + way * share - half);
            engine.Touch(1, phase, place + way * share + half);
            Step();
        }
    }

    public void Press(Key key)
    {
        engine.Press(key);
        Step();
        engine.Press(key, false);
        Step();
    }

    /// <summary>Presses the back key until it has led there. A screen that is still opening doesn't hear it.</summary>
    public void GoBack(Func<bool> isThere, string where)
    {
        const int patience = 120;
        var frames = 0;
        WaitFor(
            () =>
            {
                if (!isThere() && frames++ % patience == 0)
                    Press(Key.Escape);
                return isThere();
            },
            where
        );
    }

    /// <summary>Words and icons of buttons that lead out of a screen.</summary>
    static readonly string[] s_WaysOut = ["[close]", "[back]", "とじる", "もどる", "やめる"];

    /// <summary>Leaves the screen on top by its own button; does nothing when it has none.</summary>
    public void Leave(Func<Component?> top)
    {
        var screen = top()!;
        var button = screen
            .Object.GetAllInChildren<Button>()
            .Find(button =>
                Reach.CanPress(button)
                // In a list, a cross removes an entry.
                && button.Object.GetInParents<ScrollArea>() is null
                && s_WaysOut.Any(ScreenText.Read(button.Object).Contains)
            );
        if (button is null)
            return;
        Tap(button);
        WaitFor(() => top() != screen, $"the end of {screen.Object.Name} after {ScreenText.Read(button.Object)}");
    }

    /// <summary>Pulls the area's content up until its end is there.</summary>
    public void ReadToEnd(ScrollArea area) =>
        WaitFor(
            () =>
            {
                var from = Reach.PlaceOf(area.Viewport);
                engine.Touch(0, TouchPhase.Began, from);
                for (var i = 1; i <= 5; i++)
                {
                    Step();
                    engine.Touch(0, TouchPhase.Moved, from + new Vector2(0, 0.06f * i));
                }
                Step();
                engine.Touch(0, TouchPhase.Ended, from + new Vector2(0, 0.3f));
                Step();
                return area.Place.Y <= 0.001f;
            },
            "the end of the text"
        );

    /// <summary>Enters the room at home from the title, or from before it.</summary>
    public void EnterRoom()
    {
        PassTitle();
        EndGreetings();
    }

    /// <summary>Asserts that something looks the same after the game has gone back to the title and begun again. `way` leads from the title to where it is seen.</summary>
    public void AssertStays(Func<string> seen, Action? way = null)
    {
        var before = seen();
        AppGameScene.ReturnTitle();
        WaitFor(() => Sees("はじめる"), "the title");
        (way ?? EnterRoom)();
        Assert.Equal(before, seen());
    }

    /// <summary>The longest time for what comes from the servers or from a file.</summary>
    static readonly TimeSpan s_Late = TimeSpan.FromSeconds(15);

    /// <summary>The most frames, a minute, for words that the game shows by itself after others.</summary>
    const int LateFrames = 60 * 60;

    /// <summary>Asserts that this screen shows these words, in this order, and that no picture is missing.</summary>
    public void AssertReads<T>(params string[] words)
        where T : Component
    {
        WaitFor<T>();
        var screen = SceneObject.FindAny<T>()!.Object;
        // Numbers match only as a whole.
        var wanted = string.Join(".*?", words.Select(word => $@"(?<![\d,]){Regex.Escape(word)}(?![\d,])"));
        var inOrder = new Regex(wanted, RegexOptions.Singleline);
        var read = ScreenText.Read(screen);
        var since = Stopwatch.StartNew();
        for (var frame = 0; !IsThere() && (since.Elapsed < s_Late || frame < LateFrames); frame++)
        {
            StepReading(frame);
            read = ScreenText.Read(screen);
        }
        Assert.Matches(inOrder, read);
        Assert.DoesNotContain(ScreenText.Empty, read);

        bool IsThere() => inOrder.IsMatch(read) && !read.Contains(ScreenText.Empty);
    }

    /// <summary>Steps a frame while a screen is read. After half a second it waits a little too, since the rest may come from another thread: a game that ran far ahead meanwhile would leave the screen.</summary>
    void StepReading(int frame)
    {
        Step();
        if (frame > 30)
            Thread.Sleep(4);
    }

    /// <summary>Asserts that the time in this part of the screen counts down and that its bar follows; the bar of a battery fills.</summary>
    public void AssertCountsDown<T>(bool isFilled = false)
        where T : Component
    {
        WaitFor<T>();
        var (before, bar) = (Left(), Bar());
        WaitFor(() => Left() != before, $"another time than {before}");
        Assert.True(Left() < before, $"{Left()} seconds are left after {before}");
        if (bar.Length == 0)
            return;
        WaitFor(() => !bar.SequenceEqual(Bar()), "another bar");
        Assert.True(Bar().Sum() > bar.Sum() == isFilled, $"the bar goes from {bar.Sum()} to {Bar().Sum()}");

        float[] Bar() =>
            [
                .. from part in SceneObject.FindAny<T>()!.Object.GetAllInChildren<Image>()
                where part.Shape == ImageShape.Filled
                select part.FillAmount,
            ];

        double Left() =>
            SceneObject
                .FindAny<T>()!
                .Object.GetAllInChildren<Text>()
                .Select(text => text.Value)
                .First(text => Regex.IsMatch(text, @"^\d+(:\d\d)*$"))
                .Split(':')
                .Aggregate(0, (seconds, part) => 60 * seconds + int.Parse(part));
    }

    /// <summary>Asserts that the screen, or a part of it, shows what `tests/game/screens/NAME.txt` has. After an intended change, SCREENS=write before the command writes the file anew; read what differs.</summary>
    public void AssertScreen(string name, SceneObject? part = null) => AssertScreen(name, () => part);

    void AssertScreen(string name, Func<SceneObject?> find) => AssertText(name, () => ScreenText.Read(find()));

    /// <summary>Asserts that the models in this camera's picture are where `tests/game/screens/NAME.txt` has them.</summary>
    public void AssertView(string name, Camera camera) => AssertText(name, () => ViewText.Read(camera));

    /// <summary>The same for any other text.</summary>
    public void AssertText(string name, Func<string> read)
    {
        var file = FileOf(name);
        var isWritten = IsWriting;
        var wanted = isWritten || !File.Exists(file) ? null : File.ReadAllText(file);
        var patience = isWritten ? TimeSpan.FromSeconds(3) : s_Late;
        var (seen, nearest, least) = ("", "", int.MaxValue);
        var (calm, left) = (Stopwatch.StartNew(), new Patience());
        for (var frame = 0; calm.Elapsed < patience && !left.IsOver; frame++)
        {
            var now = read();
            if (now == wanted)
                return;
            if (now != seen || ScreenText.IsLoading)
                calm.Restart();
            seen = now;
            // The failure shows the text that came nearest, not the one from the beginning or from the next screen.
            if (now.Length > 1 && ScreenText.DifferenceOf(wanted ?? "", now) is var difference && difference < least)
                (nearest, least) = (now, difference);
            StepReading(frame);
        }
        if (isWritten)
            File.WriteAllText(file, seen);
        else
            Assert.Fail($"{name} isn't as {file} has it:\n{ScreenText.Compare(wanted ?? "", nearest)}");
    }

    internal static bool IsWriting => System.Environment.GetEnvironmentVariable("SCREENS") == "write";

    internal static string FileOf(string name) =>
        Path.Combine(ServerSettings.FindContent(), "..", "tests", "game", "screens", $"{name}.txt");

    static string[] Known(string name) => File.Exists(FileOf(name)) ? File.ReadAllLines(FileOf(name)) : [];

    /// <summary>The same for measured numbers, which may differ by this share.</summary>
    public void AssertNear(string name, Func<IEnumerable<string>> measure, double share = .04)
    {
        var known = Known(name);
        AssertText(name, () => string.Join('\n', Measures.Settle(known, measure(), share)) + "\n");
    }

    /// <summary>Asserts that all lines of the file are among those told; there may be more. When several tests write the file anew, it keeps the lines that they share and that stay.</summary>
    public void AssertHolds(string name, Func<IEnumerable<string>> tell)
    {
        HashSet<string> held = [.. Known(name)];
        AssertText(name, () =>
        {
            HashSet<string> lines = [.. tell()];
            if (held.Count == 0)
                held = lines;
            lines.IntersectWith(held);
            if (IsWriting)
                held = lines;
            return string.Join('\n', lines.Order(StringComparer.Ordinal)) + "\n";
        });
    }

    /// <summary>The same for this screen, once it is there.</summary>
    public void AssertScreen<T>(string name)
        where T : Component
    {
        WaitFor<T>();
        AssertScreen(name, () => SceneObject.FindAny<T>()?.Object);
    }

    /// <summary>Asserts that the scenes during this action follow one another as they are written; see `Film`.</summary>
    public void AssertScenes(string name, Action meanwhile, params Func<string>[] parts)
    {
        film = new Film(name, parts);
        meanwhile();
        film.AssertIsAsWritten();
        film = null;
    }

    /// <summary>True once the game itself has begun: at home, or in the town for who has yet to give his first gift.</summary>
    static bool IsInside => IsIn<MyRoomScene>() || IsIn<MapScene>();

    /// <summary>The first start of a program leads past the title by itself.</summary>
    public void PassTitle()
    {
        WaitFor(
            () =>
            {
                // The servers make changed content anew, which takes time, so the game may ask whether to try again.
                if (Sees("もう一度ためしますか"))
                    TryTap("はい");
                return IsInside || Sees("はじめる");
            },
            "the title or the room"
        );
        if (!IsInside)
            Tap("はじめる");
        WaitFor(() => IsInside, "the room");
    }

    /// <summary>Closes all that greets him at home, one thing after the other.</summary>
    public void EndGreetings() =>
        WaitFor(
            () =>
            {
                EndGreeting();
                return IsAtRest && OutGameUIManager.I.UIStacker.IsEmpty && !OutGameUIManager.I.IsShowingNoticeUI;
            },
            "the home alone"
        );

    /// <summary>Closes the greeting on top, if there is any. Some only come after a story.</summary>
    public void EndGreeting()
    {
        if (
            IsIn<MyRoomScene>()
            && IsAtRest
            && !(OutGameUIManager.I.UIStacker.IsEmpty && UIManager.I.UIGameStacker.IsEmpty)
        )
            Press(Key.Escape);
    }

    /// <summary>No screen of the home comes or goes.</summary>
    static bool IsAtRest =>
        OutGameUIManager.IsValid() && !OutGameUIManager.I.UIStacker.IsBusy && !InputManager.I.UIBlocker.IsLocked;

    /// <summary>Goes to the town from the title or the room, until the robot can be steered.</summary>
    public void GoToTown()
    {
        PassTitle();
        if (IsIn<MyRoomScene>())
            EndGreetings();
        WaitForTown();
    }

    /// <summary>Waits until the robot can be steered: answers questions on the way, closes new ranks and the map with new quests, and lets a place's greeting pass.</summary>
    public void WaitForTown()
    {
        const int calmFrames = 90;
        var calm = 0;
        WaitFor(
            () =>
            {
                foreach (var answer in (string[])["おでかけ", "許可", "OK", "つぎへ", "あとで"])
                    TryTap(answer);
                SkipStory();
                EndGreeting();
                if (Sees("歩いた国"))
                    Press(Key.Escape);
                calm = IsWalking ? calm + 1 : 0;
                return calm > calmFrames;
            },
            "the walk"
        );
    }

    /// <summary>Lets every later choice of a photo return this picture, which is freed.</summary>
    public static void ChooseFile(Texture picture)
    {
        var file = Path.Combine(Device.DataFolder, "photo.png");
        File.WriteAllBytes(file, picture.ToPng());
        picture.Free();
        File.WriteAllText(
            Path.Combine(Device.DataFolder, "settings.json"),
            $$"""{ "ChosenFile": "{{file.Replace('\\', '/')}}" }"""
        );
        Settings.Open(Device.DataFolder);
    }

    /// <summary>True when the robot can be steered.</summary>
    public static bool IsWalking =>
        IsIn<MapScene>()
        && AppGameSceneManager.Instance!.GetCurrentScene() is MapScene map
        && map.StateManager?.FindActive<MapStateMainDefault>() is not null;

    /// <summary>Skips a story: a touch brings its bar, which has the button.</summary>
    public void SkipStory()
    {
        TurnStoryPage();
        if (SceneObject.FindAny<UIEventControl>() is not { IsShow: true } bar)
            return;
        var skip = bar.Object.GetAllInChildren<Button>().FirstOrDefault(button => button.Object.Name == "m_SkipButton");
        if (skip is null)
            Touch(new Vector2(0.5f, 0.7f));
        else if (Reach.CanPress(skip))
            Tap(skip);
    }

    /// <summary>Touches the summary of the story, or the card at an episode's end: both wait for a finger.</summary>
    public void TurnStoryPage()
    {
        var page = SceneObject.FindAny<UIEventSynopsis>()?.Object ?? SceneObject.FindAny<UIEventEndCard>()?.Object;
        if (page?.GetAllInChildren<Button>().LastOrDefault(Reach.CanPress) is { } button)
            Tap(button);
    }

    /// <summary>Pulls a thing by so many units, and lets it go after `meanwhile`.</summary>
    public void Drag(Box box, Vector2 way, Action meanwhile)
    {
        var from = Reach.PlaceOf(box);
        var to = from + ShareOf(box, way);
        engine.Touch(0, TouchPhase.Began, from);
        for (var i = 1; i <= 5; i++)
        {
            Step();
            engine.Touch(0, TouchPhase.Moved, Vector2.Lerp(from, to, i / 5f));
        }
        meanwhile();
        engine.Touch(0, TouchPhase.Ended, to);
        Step();
    }

    /// <summary>Pulls a slider to this share of its length.</summary>
    public void Slide(Slider slider, float share)
    {
        BringIntoSight(slider);
        WaitFor(() => Reach.CanPress(slider), $"a way to move {slider.Object}");
        Drag(slider.Box, new Vector2((share - .5f) * slider.Box.Size.X, 0), () => { });
    }

    /// <summary>A finger rests on this thing, so many units from its middle, and follows it from call to call until it `LetsGo`.</summary>
    public void Hold(Box box, Vector2 way)
    {
        if (held != box)
        {
            LetGo();
            engine.Touch(Resting, TouchPhase.Began, Reach.PlaceOf(box));
            Step();
            held = box;
        }
        engine.Touch(Resting, TouchPhase.Moved, restsAt = Reach.PlaceOf(box) + ShareOf(box, way));
    }

    public void LetGo()
    {
        if (held is not null)
            engine.Touch(Resting, TouchPhase.Ended, restsAt);
        held = null;
    }

    /// <summary>Converts units of the thing's canvas into a share of the screen.</summary>
    static Vector2 ShareOf(Box box, Vector2 way) =>
        way / box.Object.GetInParents<Canvas>(true)!.Root.Object.Get<Box>()!.Size;

    /// <summary>Goes from the home to the title with the back key. The test answers the question that follows.</summary>
    public void LeaveToTitle()
    {
        EndGreetings();
        Press(Key.Escape);
    }

    public static bool IsIn<T>()
        where T : AppGameScene =>
        AppGameSceneManager.Instance is { IsBusy: false } manager && manager.IsCurrentScene<T>();

    /// <summary>Replaces the text of a field.</summary>
    public void Type(TextInput field, string words)
    {
        Tap(field);
        Press(Key.End);
        for (var left = field.Value.Length; left > 0; left--)
            Press(Key.Backspace);
        engine.Type(words);
        Step();
        field.Leave();
        Step();
    }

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

    ServerHost StartServers(int port)
    {
        var servers = ServerHost.Start(new ServerSettings { DataFolder = ServerFolder, Port = port });
        servers.Game.Failed = errors.Enqueue;
        return servers;
    }

    /// <summary>
    /// Log entries that aren't errors. A machine that is busy with other tests loads late: the game asks again, and its seconds fly past meanwhile.
    /// And a menu that opens over the words about a find ends them early.
    /// </summary>
    static readonly string[] s_Harmless =
    [
        "Toastコールバック消失",
        nameof(DownloadTimeOutException),
        "force hide loading",
        "force hide downloading",
        "限界時間",
        "never came",
    ];

    void Hear(LogKind kind, string text, string details)
    {
        if ((kind is LogKind.Error or LogKind.Exception) && !s_Harmless.Any(text.Contains))
            errors.Enqueue($"{text}\n{details}".TrimEnd());
    }

    static IEnumerable<string> Words() => SceneObject.FindAll<Text>().Select(text => text.Value);

    static IEnumerable<Control> Controls(string words) =>
        SceneObject
            .FindAll<Text>()
            .Where(text => text.Value.Contains(words))
            .Select(text => text.Object.GetInParents<Control>())
            .OfType<Control>();
}

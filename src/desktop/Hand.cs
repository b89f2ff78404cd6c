/*
 * Turns lines of text into touches, keys, walks and reports, so that the game can be played
 * without a person at the window. Listen fills a queue from its own thread, and Step, called once
 * a frame, takes one order from it and moves that order on by one step. Do maps the words to a
 * sequence in which each item stands for one frame. Touches go to the host as shares of the screen
 * counted from the lower left, so pixels pass through Share first.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.Numerics;
using Brevant;
using Engine;
using Parlo;

namespace Desktop;

/// <summary>Plays by orders from standard input, one a line, each after the one before it has ended. Places are pixels from the upper left corner of the picture.</summary>
sealed class Hand
{
    /// <summary>
    /// Shown for help and after an unknown order. It is kept by hand beside the cases in Do, so a
    /// new order needs a line in both.
    /// </summary>
    public const string Help = """
        tap X Y             press X Y [SECONDS]     drag X Y X2 Y2 [SECONDS]     pinch X Y FROM TO [SECONDS]
        wheel X Y TURNS     key Escape [SECONDS]    type TEXT                    wait SECONDS
        tap TEXT            until TEXT (until it can be read)
        walk at 35.681 139.767 30                   jump 43.062 141.354 (puts the robot down there)
        walk enemy          walk goal 10 (or dungeon, festival, treasure, heliport, station, post, sign, news, special, story, people, shop, shop Garage; at most 10 seconds)
        fight (until the battle ends)             snow [FOLDER] (the snowball fight until its end, with pictures)
        talk SECONDS (in a call: a tone in place of a voice)
        sound FILE.wav      sound (writes what is heard, until the second order)
        picture FILE.png    words (what can be read, with its places)             quit
        film FOLDER SECONDS (a picture of each frame, to see what is there for one alone)
        under X Y (what a finger would touch there)
        away SECONDS (as if the window was minimised)
        memory (how much the program holds, its servers included)
        furnish (in the room: one of each stored piece onto its floor, then the title)
        frames (how long the pictures took since this was last asked; the first time it begins to count)
        """;

    /// <summary>
    /// How long no order may have run before Rests turns true.
    /// </summary>
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(8);
    const float TapSeconds = .07f;
    /// <summary>
    /// Limits for tap TEXT here and until TEXT below. Both add up frame times, not the clock.
    /// </summary>
    const float LongestWait = 25;
    const float LongestShow = 90;

    readonly EngineHost host;
    readonly Wanderer wanderer;
    readonly Snowballer snowballer;
    /// <summary>
    /// The reading thread adds while Step takes away, hence a concurrent queue.
    /// </summary>
    readonly ConcurrentQueue<string> orders = new();

    /// <summary>True once an order has asked how long frames take. From then on every frame is drawn.</summary>
    public bool CountsFrames { get; private set; }

    /// <summary>Seconds of each frame since the times were last asked for.</summary>
    readonly List<float> frames = [];

    /// <summary>
    /// Starts at the time of creation, so Rests stays false for the first 8 seconds even without an
    /// order.
    /// </summary>
    DateTime lastOrder = DateTime.UtcNow;

    /// <summary>What the current order still does, a step a frame.</summary>
    IEnumerator<int>? running;

    /// <summary>Seconds of the coming frame.</summary>
    float frameSeconds;

    public Hand(EngineHost host)
    {
        this.host = host;
        // The helpers get a function, since frameSeconds changes with each Step; a plain value
        // would stay at 0.
        wanderer = new Wanderer(host, () => frameSeconds);
        snowballer = new Snowballer(host, () => frameSeconds);
    }

    /// <summary>Nothing has been ordered for a while.</summary>
    public bool Rests => running is null && orders.IsEmpty && DateTime.UtcNow - lastOrder > Patience;

    /// <summary>The game ends with its orders.</summary>
    public void Listen() =>
        new Thread(() =>
        {
            while (Console.ReadLine() is { } order)
                orders.Enqueue(order);
            // The end of the input queues up behind the orders still waiting, so these run before
            // the game quits.
            orders.Enqueue("quit");
        })
        {
            // A thread blocked in ReadLine would otherwise keep the process alive after the game
            // has ended.
            IsBackground = true,
        }.Start();

    public void Step(float seconds)
    {
        // Must be set before MoveNext below, because the running order reads it to add up its
        // time.
        frameSeconds = seconds;
        frames.Add(seconds);
        // Do is no iterator itself, so an order such as jump acts right here, while a sequence
        // such as Drag starts with the first MoveNext.
        if (running is null && orders.TryDequeue(out var order))
            running = Do(order.Split(' ', StringSplitOptions.RemoveEmptyEntries)).GetEnumerator();
        if (running is null)
            return;
        lastOrder = DateTime.UtcNow;
        // An order that returns an empty list ends here at once, and the next one starts with the
        // next Step.
        if (!running.MoveNext())
            running = null;
    }

    IEnumerable<int> Do(string[] words)
    {
        // A missing or unreadable word gives the fallback, so no order fails for a bad number. The
        // decimal sign is a point whatever the system's language.
        float Number(int at, float otherwise = 0) =>
            at < words.Length && float.TryParse(words[at], CultureInfo.InvariantCulture, out var number)
                ? number
                : otherwise;
        Vector2 Place(int at) => Share(new(Number(at), Number(at + 1)));

        switch (words.FirstOrDefault())
        {
            // One word that is no number from 0 up counts as text: "tap Start" looks for Start,
            // while "tap 40 60" goes on to the touch below.
            case "tap" when words.Length == 2 && Number(1, -1) < 0:
                return TapText(words[1]);
            case "until" when words.Length == 2:
                return Await(words[1]);
            case "fight":
                return wanderer.Fight();
            case "snow":
                return snowballer.Fight(words.ElementAtOrDefault(1));
            case "jump":
                Wanderer.Jump(new LatLng(Number(1), Number(2)));
                return [];
            // Has to stand before the general walk, which would take "at" for an enemy.
            case "walk" when words.ElementAtOrDefault(1) == "at":
                return wanderer.Walk(() => Wanderer.PlaceAt(Number(2), Number(3)), Number(4, Wanderer.LongestWay));
            case "walk":
                // The target goes in as a function, so Walk can look it up again while things on
                // the map move or vanish.
                return wanderer.Walk(
                    words.ElementAtOrDefault(1) switch
                    {
                        "goal" => () => Wanderer.Goal,
                        "dungeon" => () =>
                            Wanderer.Nearest<MapDungeon>(dungeon =>
                                dungeon.Data is { IsLimited: false, IsAppear: true }
                            ),
                        "festival" => () => Wanderer.Nearest<MapDungeon>(dungeon => dungeon.Data.IsLimited),
                        "treasure" => () => Wanderer.Nearest<MapTreasureBox>(),
                        "heliport" => () => Wanderer.Nearest<MapHeliport>(),
                        "station" => () => Wanderer.Nearest<MapStation>(ahead: 5),
                        "shop" => () =>
                            Wanderer.Nearest<MapFacilityBehavior>(shop =>
                                Number(2, -1) >= 0 || IsCalled(shop, words.ElementAtOrDefault(2))
                            ),
                        "story" => () => Wanderer.Nearest<MapSideStory>(),
                        "people" => () => Wanderer.Nearest<MapPellomaChara>(one => !one.IsMet),
                        "post" => () => Wanderer.Nearest<MapPostBox>(),
                        "sign" => () => Wanderer.Nearest<MapSignboard>(),
                        "news" => () => Wanderer.Nearest<MapInformationSpot>(),
                        "special" => () => Wanderer.Nearest<MapSatellite>(),
                        _ => () => Wanderer.NearestEnemy,
                    },
                    Number(words.Length - 1, Wanderer.LongestWay)
                );
            // A tap is a drag that ends where it began. In "press 40 60 2" the fourth word holds
            // the finger down for 2 seconds.
            case "tap" or "press":
                return Drag(Place(1), Place(1), Number(3, TapSeconds));
            case "drag":
                return Drag(Place(1), Place(3), Number(5, .4f));
            case "pinch":
                // Distances between the fingers are pixels, made into shares of the window's width
                // as Pinch expects.
                return Pinch(Place(1), Number(3) / Screen.WindowWidth, Number(4) / Screen.WindowWidth, Number(5, .5f));
            case "wheel":
                host.Wheel(Place(1), Number(3));
                return [];
            // A key name that Enum.TryParse doesn't know falls through to the default, which
            // prints the help.
            case "key" when Enum.TryParse(words.ElementAtOrDefault(1), out Key key):
                return Press(key, Number(2));
            case "type":
                // The order was split at spaces, so several spaces in a row arrive as one.
                host.Type(string.Join(' ', words.Skip(1)));
                return [];
            case "wait":
                return Last(Number(1));
            case "talk":
                return Talk(Number(1));
            case "picture" when words.Length > 1:
                Photographer.Take(words[1]);
                // Keeps the order alive for two more frames, so that the next one doesn't change
                // the screen straight after the request.
                return [0, 0];
            case "film" when words.Length > 2:
                return Film(words[1], Number(2));
            case "sound" when words.Length > 1:
                SoundWriter.Start(words[1]);
                return [];
            case "sound":
                SoundWriter.Finish();
                return [];
            case "words":
                Console.WriteLine(string.Join('\n', ScreenWords()));
                return [];
            case "under":
                // Place gives a share, which is scaled by the size of the Screen here, not by that
                // of the window.
                Console.WriteLine(
                    HitTest.FindFirst(Place(1) * new Vector2(Screen.Width, Screen.Height))?.Path ?? "nothing"
                );
                return [];
            case "furnish":
                MyRoomObjectManager.I.DebugStoreAll();
                return [];
            case "memory":
                TellMemory();
                return [];
            case "away":
                return StayAway(Number(1));
            case "frames":
                TellFrames();
                return [];
            case "quit":
                Device.Quit();
                return [];
            case "help":
                Console.WriteLine(Help);
                return [];
            // An empty line has no words and does nothing.
            case null:
                return [];
            default:
                Console.WriteLine($"nothing is known about {string.Join(' ', words)}\n{Help}");
                return [];
        }
    }

    IEnumerable<int> Film(string folder, float seconds)
    {
        // Names count up from 0000.png, so the pictures sort in the order they were taken. With 0
        // seconds none is taken.
        for (var number = 0; seconds > 0; seconds -= frameSeconds)
        {
            Photographer.Take(Path.Combine(folder, $"{number++:0000}.png"));
            yield return 0;
        }
    }

    /// <summary>
    /// Without a kind any shop will do. With one, the name of the facility's type must match
    /// exactly, capitals included.
    /// </summary>
    static bool IsCalled(MapFacilityBehavior shop, string? kind) =>
        kind is null || $"{shop.FacilityParameter?.Data.FacilityType}" == kind;

    void TellFrames()
    {
        CountsFrames = true;
        // Sorted from short to long, a share of the last index finds the value: of 101 frames, .5
        // reads index 50 and 1 reads index 100. Step adds the current frame before it starts an
        // order, so the list isn't empty.
        frames.Sort();
        string Milliseconds(float share) => $"{frames[(int)((frames.Count - 1) * share)] * 1000:0} ms";
        Console.WriteLine(
            $"{frames.Count} pictures: half below {Milliseconds(.5f)}, 99 of 100 below {Milliseconds(.99f)}, longest {Milliseconds(1)}"
        );
        frames.Clear();
    }

    void TellMemory()
    {
        // Shifting by 20 bits divides by 1048576 and rounds down: 5000000 bytes show as 4.
        static long Megabytes(long bytes) => bytes >> 20;
        // Read from top to bottom: the working set and the committed heap come before the forced
        // collection, the objects after it, so garbage isn't counted among those in use.
        long all = Environment.WorkingSet,
            heap = GC.GetGCMemoryInfo().TotalCommittedBytes,
            objects = GC.GetTotalMemory(forceFullCollection: true);
        Console.WriteLine(
            $"{Megabytes(all)} MB: {Megabytes(heap)} for objects, of which {Megabytes(objects)} are in use, and {Megabytes(host.CardBytes)} on the graphics card"
        );
    }

    /// <summary>As many frames as fill this time.</summary>
    IEnumerable<int> Last(float seconds)
    {
        // Ends with the first frame that reaches the time: .05 seconds at .02 a frame take three
        // frames, 0 seconds take none.
        for (float passed = 0; passed < seconds; passed += frameSeconds)
            yield return 0;
    }

    /// <summary>Hums as loud as people speak, in syllables, since a game off the screen has no microphone.</summary>
    IEnumerable<int> Talk(float seconds)
    {
        if (SceneObject.FindAny<VoiceCapture>() is not { } mouth)
        {
            Console.WriteLine("nobody can be talked to");
            yield break;
        }
        // Room for one second of sound. A frame longer than that is cut to fit.
        var samples = new float[VoiceFormat.Rate];
        for (double passed = 0; passed < seconds; passed += frameSeconds)
        {
            var count = Math.Min(samples.Length, (int)(frameSeconds * VoiceFormat.Rate));
            for (var i = 0; i < count; i++)
            {
                // Counts on from the frames before, so the tone continues instead of starting anew
                // with each frame.
                var time = passed + (double)i / VoiceFormat.Rate;
                // A tone of 160 Hz at a fifth of full loudness. The second sine swells and fades
                // it about three times a second, which makes the syllables.
                samples[i] = (float)(0.2 * Math.Sin(time * 2 * Math.PI * 160) * Math.Abs(Math.Sin(time * 10)));
            }
            mouth.Take(samples.AsSpan(0, count));
            yield return 0;
        }
    }

    IEnumerable<int> StayAway(float seconds)
    {
        host.Suspend();
        // Sleeps on the caller's own thread, so no further Step comes from it meanwhile. Resume is
        // then told how long that was.
        Thread.Sleep(TimeSpan.FromSeconds(seconds));
        host.Resume(seconds);
        yield return 0;
    }

    /// <summary>The last control with this text, as soon as it can be pressed.</summary>
    IEnumerable<int> TapText(string text)
    {
        Vector2? found = null;
        // After the text is found one more frame passes before the finger goes down.
        for (float passed = 0; found is null && passed < LongestWait; passed += frameSeconds)
        {
            found = Find(text);
            yield return 0;
        }
        if (found is not { } place)
        {
            GiveUp($"{text} can't be pressed");
            yield break;
        }
        foreach (var frame in Drag(place, place, TapSeconds))
            yield return frame;
    }

    /// <summary>Drops all orders before the next picture, which shows what went wrong, or before the end.</summary>
    void GiveUp(string why)
    {
        Console.WriteLine(why);
        // With "tap A", "wait 2", "picture a.png" and "quit" waiting, the first two go and the
        // picture is taken next. Lines that arrive later are not dropped.
        while (orders.TryPeek(out var next) && next != "quit" && !next.StartsWith("picture", StringComparison.Ordinal))
            orders.TryDequeue(out _);
    }

    /// <summary>Where that control is, as a share of the screen; none while it can't be pressed.</summary>
    public static Vector2? Find(string text) =>
        SeenTexts().LastOrDefault(seen => seen.Text.Value.Contains(text) && CanPress(seen.Text))
            is { Text: not null } found
            ? Share(found.Place)
            : null;

    /// <summary>
    /// A text takes no touch by itself; the control above it decides, and a text without one can't
    /// be pressed.
    /// </summary>
    static bool CanPress(Text text) => text.Object.GetInParents<Control>() is { } control && Reach.CanPress(control);

    /// <summary>
    /// Turns y round, as shares count from the bottom: in a window of 200 by 100, pixel (50, 25)
    /// becomes (.25, .75).
    /// </summary>
    static Vector2 Share(Vector2 place) => new(place.X / Screen.WindowWidth, 1 - place.Y / Screen.WindowHeight);

    IEnumerable<int> Await(string text)
    {
        float passed = 0;
        // Looks before it waits, so a text already on the screen comes after 0.0 s.
        for (; !SeenTexts().Any(seen => seen.Text.Value.Contains(text)) && passed < LongestShow; passed += frameSeconds)
            yield return 0;
        if (passed < LongestShow)
            Console.WriteLine($"{text} came after {passed:0.0} s");
        else
            GiveUp($"{text} didn't come");
    }

    /// <summary>The share of the time that has passed, in each frame.</summary>
    IEnumerable<float> Shares(float seconds)
    {
        float passed = 0;
        // The cap at 1 makes a movement end exactly on its target: .05 seconds at .02 a frame give
        // .4, .8 and 1. With 0 seconds nothing comes and nothing is divided.
        while (passed < seconds)
            yield return Math.Min((passed += frameSeconds) / seconds, 1);
    }

    IEnumerable<int> Drag(Vector2 from, Vector2 to, float seconds)
    {
        host.Touch(0, TouchPhase.Began, from);
        yield return 0;
        foreach (var share in Shares(seconds))
        {
            yield return 0;
            // A finger that stays in place sends no movement, so a tap or a long press isn't
            // reported as a drag.
            if (from != to)
                host.Touch(0, TouchPhase.Moved, Vector2.Lerp(from, to, share));
        }
        host.Touch(0, TouchPhase.Ended, to);
        yield return 0;
    }

    IEnumerable<int> Pinch(Vector2 middle, float from, float to, float seconds)
    {
        void Fingers(TouchPhase phase, float apart)
        {
            // The fingers lie side by side, half the distance to each side: middle .5 and distance
            // .2 put them at .4 and .6.
            host.Touch(0, phase, middle - new Vector2(apart / 2, 0));
            host.Touch(1, phase, middle + new Vector2(apart / 2, 0));
        }
        Fingers(TouchPhase.Began, from);
        foreach (var share in Shares(seconds))
        {
            yield return 0;
            Fingers(TouchPhase.Moved, float.Lerp(from, to, share));
        }
        Fingers(TouchPhase.Ended, to);
        yield return 0;
    }

    IEnumerable<int> Press(Key key, float seconds)
    {
        host.Press(key);
        // The key stays down for at least two frames, even without a time, and for the given
        // seconds after that.
        yield return 0;
        yield return 0;
        foreach (var frame in Last(seconds))
            yield return frame;
        host.Press(key, down: false);
    }

    /// <summary>
    /// Line breaks within a text become spaces, so each text fills one line behind its place.
    /// </summary>
    static IEnumerable<string> ScreenWords() =>
        SeenTexts().Select(seen => $"{seen.Place.X:0} {seen.Place.Y:0} {seen.Text.Value.Replace('\n', ' ')}");

    /// <summary>
    /// Takes texts that aren't empty, belong to a canvas and have their place within the window,
    /// edges included. Whether something covers them isn't asked here.
    /// </summary>
    static IEnumerable<(Text Text, Vector2 Place)> SeenTexts() =>
        from text in SceneObject.FindAll<Text>()
        where text is { Value.Length: > 0, Transform: Box } && text.Object.GetInParents<Canvas>() is not null
        let place = PlaceOf(text.Box)
        where place is { X: >= 0, Y: >= 0 } && place.X <= Screen.WindowWidth && place.Y <= Screen.WindowHeight
        select (text, place);

    /// <summary>Pixels from the upper left.</summary>
    static Vector2 PlaceOf(Box box)
    {
        var place = Reach.PlaceOf(box);
        // The reverse of Share: from a share counted from the bottom back to pixels counted from
        // the top.
        return new Vector2(place.X * Screen.WindowWidth, (1 - place.Y) * Screen.WindowHeight);
    }
}

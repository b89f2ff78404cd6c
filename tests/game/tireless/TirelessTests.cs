using System.Diagnostics;
using Brevant;
using Brevant.Live;
using Brevant.Net;
using Desktop;
using Tests.Game.App;
using Tests.Game.Maps;

namespace Tests.Game;

/// Somebody who never tires: he presses, walks, fights, goes home and back as the dice fall, and tells where no way led on.
/// The variable TIRELESS has the seed of his dice, how many minutes of the game he plays, and `new` for somebody who begins with the opening or `known` for who knows the town already.
/// What he did stands in `tireless-KIND-SEED.txt` in the folder for temporary files.
[Collection("engine")]
public class TirelessTests
{
    static readonly string[] s_Settings = (System.Environment.GetEnvironmentVariable("TIRELESS") ?? "1 6 known").Split(
        ' '
    );

    StreamWriter journal = null!;
    readonly Dictionary<string, int> done = [];
    readonly HashSet<string> told = [];
    Player player = null!;
    Random dice = null!;
    double frames;
    int deadEnds;

    [Fact]
    public void Whatever_is_done_there_is_always_a_way_on()
    {
        var (seed, minutes, isNew) = (int.Parse(s_Settings[0]), double.Parse(s_Settings[1]), s_Settings[2] == "new");
        journal = new StreamWriter(Path.Combine(Path.GetTempPath(), $"tireless-{s_Settings[2]}-{seed}.txt"))
        {
            AutoFlush = true,
        };
        dice = new Random(seed);
        using var played = new Player(isNew);
        player = played;
        void Hear(LogKind kind, string text, object? _)
        {
            if (kind is LogKind.Error or LogKind.Exception)
                Tell("ERROR " + text.Split('\n')[0], once: true);
        }
        EngineLog.Written += Hear;
        try
        {
            if (isNew)
                Begin();
            else
                player.PassTitle();
            Tell("begins");
            for (var end = frames + minutes * 3600; frames < end; )
                try
                {
                    Act();
                }
                catch (NullReferenceException e)
                {
                    // Something went while it was looked at.
                    Tell("(missed) " + e.StackTrace!.Split('\n')[0], once: true);
                    Run(30);
                }
            Tell($"ends after {frames / 3600:0} minutes of the game, {done.Values.Sum()} deeds of {done.Count} kinds");
            Assert.Equal(0, deadEnds);
            foreach (var (what, times) in done.OrderByDescending(one => one.Value))
                journal.WriteLine($"   {times} {what}");
        }
        catch (Exception e)
        {
            Tell("FAILED " + e.Message.Split('\n')[0] + "\n" + e.StackTrace);
            throw;
        }
        finally
        {
            EngineLog.Written -= Hear;
        }
    }

    void Begin()
    {
        player.WaitingFrame = 1f / 20;
        player.Tap("はじめる");
        player.WaitFor<UIRegisterTerm>();
        player.ReadToEnd(SceneObject.FindAny<ScrollArea>()!);
        player.Tap("同意する");
        player.WaitFor<UIOptionFirstBoot>();
        player.Tap("軽い");
        player.Tap("決める");
        RoadTests.GiveGift(player);
        player.WaitFor(() => player.Sees("スキップ"), "the last song");
        player.Tap("スキップ");
        player.WaitFor(() => SceneObject.FindAny<MapShootingManager>()?.CurrentStatus.IsPlaying == true, "the battle");
        OpeningTests.Win(player, new Album());
        player.Tap("スキップ");
        player.WaitFor(
            () =>
            {
                if (SceneObject.FindAny<UIRegisterName>() is not null)
                    return true;
                player.SkipStory();
                return false;
            },
            "the question for the name"
        );
        player.Type(SceneObject.FindAny<TextInput>()!, "みなとまちのみな");
        player.Tap("決める");
        player.WaitingFrame = 1f / 60;
    }

    readonly Stopwatch inLive = new();

    void Act()
    {
        player.KeepsTime = Player.IsIn<LiveScene>();
        if (!player.KeepsTime)
            inLive.Reset();
        else if (!inLive.IsRunning)
            inLive.Start();
        else if (inLive.Elapsed.TotalSeconds > 90)
        {
            Tell("> leaves the live");
            player.Press(Key.Escape);
            Run(60);
            player.TryTap("はい");
            Run(60);
        }
        if (SceneObject.FindAny<MapShootingManager>() is { CurrentStatus.IsPlaying: true })
        {
            Shoot();
            return;
        }
        var choices = Choices();
        var isWalking = IsFree;
        if (choices.Count == 0 && !isWalking)
        {
            if (
                !Wait(() =>
                    Choices().Count > 0
                    || IsFree
                    || SceneObject.FindAny<MapShootingManager>() is { CurrentStatus.IsPlaying: true }
                )
            )
            {
                DeadEnd("nothing can be pressed");
                return;
            }
            return;
        }
        var roll = dice.NextDouble();
        if (isWalking && roll < .55)
            Walk();
        else if (roll < .004)
        {
            Tell("> title");
            AppGameScene.ReturnTitle();
            Run(120);
        }
        else if (roll < .01)
        {
            var hours = dice.Next(1, 30);
            Tell($"> {hours} hours pass");
            player.Servers.Game.Clock.Now += TimeSpan.FromHours(hours);
        }
        else if (roll < .07 || choices.Count == 0)
        {
            Tell("> Escape");
            player.Press(Key.Escape);
            Run(dice.Next(5, 60));
        }
        else if (roll < .1)
        {
            var place = new Vector2(.1f + .8f * dice.NextSingle(), .1f + .8f * dice.NextSingle());
            Tell($"> touch {place.X:0.00} {place.Y:0.00}");
            player.Touch(place);
            Run(30);
        }
        else
        {
            var total = choices.Sum(Weight);
            var at = dice.NextDouble() * total;
            var chosen = choices[^1];
            foreach (var choice in choices)
                if ((at -= Weight(choice)) < 0)
                {
                    chosen = choice;
                    break;
                }
            var name = NameOf(chosen);
            done[name] = done.GetValueOrDefault(name) + 1;
            Tell($"> {name}");
            var place = Reach.PlaceOf(chosen.Box);
            player.Touch(place);
            if (chosen is TextInput)
            {
                player.Press(Key.A);
            }
            Run(dice.Next(5, 90));
        }
        if (IsFree && dice.NextDouble() < .1)
            LookAtWalk();
    }

    double Weight(Control control)
    {
        var name = NameOf(control);
        var favour =
            name.Contains("はじめる") ? 200
            : name.Contains("スキップ") ? 8
            : name.Contains("最初から") || name.Contains("m_BackButton 「もどる」") ? .02
            : name.Contains("ポーズ") ? .1
            : name.Contains("おでかけ") ? 40
            : name.Contains("このまま遊ぶ") || name.Contains("m_buttonStart") ? 50
            : name.Contains("m_HomeButton") ? .3
            : name.Contains("タイトル") ? .1
            : 1;
        return favour / (1 + done.GetValueOrDefault(name));
    }

    static string NameOf(Control control)
    {
        var text = string.Join(' ', control.Object.GetAllInChildren<Text>().Select(one => one.Value.Replace('\n', ' ')))
            .Trim();
        var screen = control.Object.GetInParents<Canvas>()?.Object.Name;
        for (var one = control.Object; one is not null; one = one.Parent)
            if (one.Name.StartsWith("UI"))
            {
                screen = one.Name;
                break;
            }
        return $"{screen}/{control.Object.Name}{(text == "" ? "" : $" 「{(text.Length > 24 ? text[..24] : text)}」")}";
    }

    /// The robot can be steered, and nothing lies over the remote control.
    static bool IsFree =>
        Player.IsWalking && SceneObject.FindByName("m_MiniMapButton")?.Get<Button>() is { } map && Reach.CanPress(map);

    static List<Control> Choices() =>
        [
            .. SceneObject
                .FindAll<Control>()
                .Where(one =>
                    one is Button or Toggle or TextInput
                    && Reach.CanPress(one)
                    && ScreenText.IsHeard(one)
                    && !NameOf(one).StartsWith("Card/")
                ),
        ];

    /// Lets so many frames pass.
    void Run(int count)
    {
        for (var i = 0; i < count; i++)
        {
            player.Step();
            frames++;
            Thread.Sleep(1);
        }
    }

    bool Wait(Func<bool> holds)
    {
        var watch = Stopwatch.StartNew();
        for (var count = 0; count < 5400 || watch.Elapsed.TotalSeconds < 40; count++)
        {
            if (count % 20 == 19 && holds())
                return true;
            if (count % 600 == 599)
                player.Touch(new Vector2(.5f, .6f));
            if (count % 1500 == 1499)
                player.Press(Key.Escape);
            Run(1);
        }
        return false;
    }

    void Walk()
    {
        var map = SceneObject.FindAny<MapManager>()!;
        var robot = map.PlayerManager;
        Vector3? goal = dice.Next(8) switch
        {
            0 or 1 => map.DestinationManager.MapDestination is { } destination
                ? robot.Coord.FromLatLngToVector3(destination.LatLng, true)
                : null,
            2 or 3 => map.EntityManager.EnemyManager.GetNearlyEnemy(robot.PlayerPos)?.Pos,
            4 => Nearest<MapDungeon>(),
            5 => Nearest<MapTreasureBox>(),
            6 => Nearest<MapFacilityBehavior>(),
            _ => Nearest<MapStation>(),
        };
        var from = robot.PlayerPos;
        var there = goal ?? from + new Vector3(dice.Next(-60, 60), 0, dice.Next(-60, 60));
        Tell($"> walk {there - from:0} in {robot.GetCondition()}{(goal is null ? "" : " to something")}");
        var last = from;
        var side = 0f;
        var longest = dice.Next(10, 90);
        for (var half = 0; half < longest && IsFree && map.Exists(); half++)
        {
            var way = (there - robot.PlayerPos) with { Y = 0 };
            if (way.Length() < 1.5f)
                break;
            if (half % 2 == 1)
            {
                side = Vector3.Distance(last, robot.PlayerPos) < 1.5f ? (dice.Next(2) * 2 - 1) * 1.6f : side * .6f;
                last = robot.PlayerPos;
            }
            var ahead = Vector3.Normalize(map.MainCamera.Transform.Forward with { Y = 0 });
            var right = new Vector3(ahead.Z, 0, -ahead.X);
            way = Vector3.Normalize(way);
            var thumb = new Vector2(Vector3.Dot(way, right), Vector3.Dot(way, ahead));
            var (sin, cos) = MathF.SinCos(side);
            thumb = new Vector2(thumb.X * cos - thumb.Y * sin, thumb.X * sin + thumb.Y * cos);
            player.Pull(new Vector2(.5f, .153f), thumb * new Vector2(.12f, .068f), 30);
            frames += 32;
        }
        player.Pull(new Vector2(.5f, .153f), Vector2.Zero, 2);
        Run(10);
        Vector3? Nearest<T>()
            where T : Component =>
            SceneObject
                .FindAll<T>()
                .MinBy(one => Vector3.Distance(one.Transform.Position, robot.PlayerPos))
                ?.Transform.Position;
    }

    void Shoot()
    {
        Tell("> fights");
        var isGood = dice.NextDouble() < .85;
        for (
            var shots = 0;
            SceneObject.FindAny<MapShootingManager>() is { CurrentStatus.IsPlaying: true } && shots < 200;
            shots++
        )
        {
            var open = SceneObject.FindAll<MapEnemyWeakPoint>().Find(one => one.Object.Get<Collider>()!.Enabled);
            if (open is not null && isGood)
                Camera.Main!.Transform.LookAt(open.Transform.Position);
            foreach (var words in (string[])["つぎへ", "OK"])
                player.TryTap(words);
            player.Touch(new Vector2(.5f, .4f));
            Run(40);
        }
        if (SceneObject.FindAny<MapShootingManager>() is { CurrentStatus.IsPlaying: true })
        {
            Tell("> leaves the fight");
            player.Press(Key.Escape);
            Run(60);
            player.TryTap("はい");
            Run(60);
        }
    }

    void LookAtWalk()
    {
        for (var i = 0; i < 120 && IsFree && WalkLook.Missing() != ""; i++)
            Run(15);
        if (IsFree && WalkLook.Missing() is var missing && missing != "")
            Tell($"WALK without {missing}", once: true);
        for (var i = 0; i < 40 && KeptLook.Difference(player.Servers.Game) != ""; i++)
            Run(15);
        if (KeptLook.Difference(player.Servers.Game) is var difference && difference != "")
            Tell($"KEPT differs: {difference.Replace('\n', ';')}", once: true);
    }

    void DeadEnd(string what)
    {
        deadEnds++;
        var words = string.Join(
            " | ",
            SceneObject.FindAll<Text>().Select(text => text.Value.Replace('\n', ' ')).Where(text => text != "").Take(30)
        );
        Tell(
            $"DEAD END: {what}. Scene {AppGameSceneManager.Instance?.GetCurrentScene()?.GetType().Name}, locked {InputManager.I.UIBlocker.IsLocked}, state {SceneObject.FindAny<MapManager>()?.PlayerManager.GetCondition()}. On the screen: {words}"
        );
        AppGameScene.ReturnTitle();
        Run(600);
        if (!Wait(() => Choices().Count > 0))
            throw new InvalidOperationException("not even the title comes back");
    }

    void Tell(string what, bool once = false)
    {
        if (once && !told.Add(what))
            return;
        journal.WriteLine($"{frames / 60, 7:0} {what}");
    }
}

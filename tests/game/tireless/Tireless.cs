using System.Diagnostics;
using System.Text.RegularExpressions;
using Brevant;
using Brevant.Net;
using Quorix;
using Tests.Game.Home;
using Tests.Game.Maps;

namespace Tests.Game;

/// <summary>
/// Plays at random and never tires: presses buttons, some twice, walks, fights, goes home and back, leaves the game alone for hours, and is refused now and then.
/// Every few minutes he tries to get back to the walk or to the home, with nothing left to answer. If no way leads there he has found a dead end; otherwise all is checked.
/// </summary>
sealed class Tireless(Player player, Random dice, Diary diary)
{
    /// <summary>Seconds of the game.</summary>
    const float BetweenLooks = 80,
        LongestLive = 90,
        Patience = 300,
        PatienceWithOthers = 900;

    /// <summary>Real time for which a busy machine may load before that counts as a dead end.</summary>
    static readonly TimeSpan s_Late = TimeSpan.FromMinutes(2),
        s_LateDownload = TimeSpan.FromMinutes(10);

    /// <summary>Things along the way that he may walk to.</summary>
    static readonly Type[] s_Goals =
    [
        typeof(MapConvenience),
        typeof(MapDungeon),
        typeof(MapEnemy),
        typeof(MapFacilityBehavior),
        typeof(MapFacilityEvent),
        typeof(MapHeliport),
        typeof(MapInformationSpot),
        typeof(MapItem),
        typeof(MapPelloma),
        typeof(MapPostBox),
        typeof(MapRecoverySpot),
        typeof(MapSignboard),
        typeof(MapStation),
        typeof(MapTreasureBox),
    ];

    readonly Steering steering = new(player, dice);
    readonly Pressing pressing = new(player, dice, diary);
    readonly Stopwatch watch = Stopwatch.StartNew();
    double start = Clock.RealTime,
        ahead,
        liveBegan;

    static MapManager Map => SceneObject.FindAny<MapManager>()!;
    static GameScene? Scene => AppGameSceneManager.Instance?.GetCurrentScene();
    static bool IsFighting => SceneObject.FindAny<MapShootingManager>() is { CurrentStatus.IsPlaying: true };

    /// <summary>True when the robot can be steered and nothing lies over the remote control.</summary>
    static bool CanWalk =>
        Player.IsWalking
        && SceneObject.FindByName("m_MiniMapButton")?.Get<Button>() is { } map
        && Desktop.Reach.CanPress(map);

    static bool IsAtRest => CanWalk && Map.PlayerManager.IsStanding || HomeLook.IsAlone;

    /// <summary>Plays for this many seconds of the game.</summary>
    public void Play(double seconds)
    {
        for (var nextLook = BetweenLooks; diary.Played < seconds; )
        {
            Act();
            foreach (var error in player.TakeErrors())
                // An account that couldn't be linked is told twice.
                if (error.Contains("NetworkError") || error.Contains("連携登録済み確認エラー"))
                    diary.Did($"is refused: {Regex.Unescape(error)}");
                else
                    diary.Met($"ERROR {error}");
            if (diary.Played < nextLook)
                continue;
            if (ComeToRest())
                Look();
            nextLook = (float)diary.Played + BetweenLooks;
        }
    }

    /// <summary>Closes what is open, and lets somebody else play on.</summary>
    public void Stop()
    {
        player.MakeTrouble("");
        Assert.True(ComeToRest(), "no way leads back to the walk or to the home");
        player.TakeErrors();
        player.KeepsTime = false;
        player.WaitingFrame = 1f / 60;
    }

    void Act()
    {
        if (Scene is not LiveScene)
            liveBegan = Clock.RealTime;
        else if (Clock.RealTime > liveBegan + LongestLive)
            LeaveLive();
        if (IsFighting)
            Fight();
        else if (CanWalk && dice.Next(10) < 6)
            Walk();
        else
            ActAnywhere();
    }

    void ActAnywhere()
    {
        switch (dice.Next(200))
        {
            case 0 when AppGameSceneManager.Instance is { IsBusy: false }:
                BeginAnew();
                break;
            case 1:
                PassTime(AnyTime());
                break;
            case 2:
                ChangeLuck();
                break;
            case 3 or 4:
                BeAway(AnyTime());
                break;
            case 5 or 6:
                Do("is refused what he asks for next", () =>
                    player.MakeTrouble(
                        $$"""{ "path": "/api/", "error": {{(int)ErrorType.Notification}}, "times": 1 }"""
                    )
                );
                break;
            case 7:
                LosePower();
                break;
            case < 16:
                Do("Escape", () => player.Press(Key.Escape));
                break;
            case < 20:
                var place = AnyPlace();
                Do($"touches {place:0.00}", () => player.Touch(place));
                break;
            case < 24:
                var (from, to) = (AnyPlace(), AnyPlace());
                Do($"drags from {from:0.00} to {to:0.00}", () => player.Pull(from, to - from, 10));
                break;
            default:
                pressing.PressAny();
                break;
        }
        Pass(.1f + dice.NextSingle());
    }

    void Do(string what, Action deed)
    {
        diary.Did(what);
        deed();
    }

    Vector2 AnyPlace() => new(.1f + .8f * dice.NextSingle(), .1f + .8f * dice.NextSingle());

    /// <summary>Hours, a day, or a month.</summary>
    TimeSpan AnyTime() =>
        dice.Next(4) switch
        {
            0 => TimeSpan.FromDays(31),
            1 => TimeSpan.FromDays(1),
            _ => TimeSpan.FromHours(dice.Next(1, 12)),
        };

    /// <summary>The program ends without a farewell, and begins anew.</summary>
    void LosePower()
    {
        player.MakeTrouble("");
        player.KeepsTime = false;
        Do($"loses power in {Where()}", player.Restart);
        player.PassTitle();
        start = Clock.RealTime - diary.Played;
        liveBegan = Clock.RealTime;
    }

    void BeAway(TimeSpan time)
    {
        Do($"minimises the window for {time.TotalHours:0.0} hours", () => player.StayAway(time));
        start += time.TotalSeconds;
    }

    void PassTime(TimeSpan time)
    {
        diary.Did($"{time.TotalHours:0.0} hours pass");
        player.Servers.Game.Clock.Now += time;
        if (TimeManager.IsValid())
            TimeManager.I.RequestServerTime();
    }

    /// <summary>Changes what he has: makes him rich or poor, tired, or gives him more than he can carry.</summary>
    void ChangeLuck()
    {
        if (!UserManager.IsValid() || UserManager.I.UserData is null)
            return;
        switch (dice.Next(4))
        {
            case 0:
                Do("has an empty purse", () => player.SetCoins(0));
                break;
            case 1:
                Do("has a full purse", () => player.SetCoins(5000));
                break;
            case 2:
                Do("has a full bag", player.FillBag);
                break;
            default:
                Do("has an empty battery", () => player.SetStrength(1));
                break;
        }
    }

    void Walk()
    {
        var (robot, goal) = (Map.PlayerManager, Map.DestinationManager.MapDestination);
        var way = goal is null ? default : robot.Coord.FromLatLngToVector3(goal.LatLng, true) - robot.PlayerPos;
        if (robot.GetCondition() == MapPlayerManager.Condition.MAP && dice.Next(5) == 0)
        {
            if (way.Length() > 300 && dice.Next(2) == 0)
                Carry("his goal", goal!.LatLng);
            else
                new Travelling(player, dice, pressing, Pass).SetOut(Carry, () => CanWalk);
            return;
        }
        if (goal is null || dice.Next(3) > 0)
            way = Nearby() ?? new Vector3(dice.Next(-60, 60), 0, dice.Next(-60, 60));
        diary.Did($"walks {way:0} in {robot.GetCondition()}");
        steering.GoTo(robot.PlayerPos + way, dice.Next(10, 90), () => CanWalk, Pass);
        Pass(.2f);
    }

    /// <summary>He lets himself be carried most of the way, as a ticket does.</summary>
    void Carry(string where, LatLng place)
    {
        const double street = .0004;
        Do($"is carried to {where}", () =>
            MapJumpController.Execute(Map.Dispatcher, new LatLng(place.Lat - street, place.Lng))
        );
        Pass(3);
    }

    /// <summary>The way to one of the nearest things.</summary>
    Vector3? Nearby()
    {
        const int few = 4;
        var robot = Map.PlayerManager.PlayerPos;
        var ways = SceneObject
            .FindAll<Component>()
            .Where(thing => s_Goals.Contains(thing.GetType()))
            .Select(thing => thing.Transform.Position - robot)
            .OrderBy(way => way.Length())
            .Take(few)
            .ToArray();
        return ways.Length == 0 ? null : ways[dice.Next(ways.Length)];
    }

    /// <summary>Fights well most of the time. Sometimes he misses until he has lost, or leaves.</summary>
    void Fight()
    {
        const int mostShots = 200;
        var (isGood, patience) = (dice.Next(8) > 0, dice.Next(30) == 0 ? dice.Next(20) : mostShots);
        diary.Did(isGood ? "fights" : "fights badly");
        for (var shots = 0; IsFighting && shots < patience; shots++)
        {
            player.TryTap("つぎへ");
            player.TryTap("OK");
            if (Camera.Main is null)
                diary.Met($"NO CAMERA in {Where()}: {ScreenText.Read()}");
            else if (isGood)
                Maps.Fight.Shoot(player);
            else
                player.Touch(AnyPlace());
            Pass(.6f);
        }
        if (IsFighting)
            Do("leaves the fight", () => player.Press(Key.Escape));
        Pass(1);
    }

    /// <summary>Leaves a live. The question whether he is sure may come late. In a recording the back key only pauses it.</summary>
    void LeaveLive()
    {
        var buttons = Buttons.All();
        if (
            (
                buttons.Find(button => Buttons.NameOf(button).EndsWith("はい"))
                ?? buttons.Find(button => button.Object.Name == "m_ExitButton")
            ) is
            { } wayOut
        )
            pressing.Press(wayOut);
        else if (dice.Next(8) == 0)
            pressing.PressAny();
        else
            Do("leaves the live", () => player.Press(Key.Escape));
        Pass(2);
    }

    /// <summary>Tries to get back to the walk or to the home. False when no way leads there, neither on nor out.</summary>
    bool ComeToRest()
    {
        diary.Did("wants to come to rest");
        var (busy, from) = (Stopwatch.StartNew(), Clock.RealTime);
        bool IsPatient() =>
            Clock.RealTime < from + (Scene is MapScene or MyRoomScene or LiveScene ? Patience : PatienceWithOthers);

        for (; IsPatient() || busy.Elapsed < (player.Sees("ダウンロード中") ? s_LateDownload : s_Late); Pass(.7f))
        {
            if (IsAtRest)
                return true;
            if (!IsPatient())
                Thread.Sleep(500);
            if (SceneObject.FindAny<UIMapEnergyCharge>() is not null)
                PassTime(TimeSpan.FromMinutes(1));
            if (IsFighting)
                Fight();
            else if (CanWalk)
                Do("stops the robot, which runs on by itself", steering.Stop);
            else if (Scene is LiveScene)
                LeaveLive();
            else if (player.Sees("上にはじいて"))
                Do("sends it", () => player.Pull(new Vector2(.5f, .3f), new Vector2(0, .4f), frames: 2));
            else if (dice.Next(8) == 0)
                pressing.PressAny();
            else if (Buttons.WayOn() is { } button)
                pressing.Press(button);
            else
                Do("Escape", () => player.Press(Key.Escape));
        }
        diary.Met(
            $"DEAD END in {Where()}, {(InputManager.I.UIBlocker.IsLocked ? "locked" : "not locked")}: {ScreenText.Read()}"
        );
        BeginAnew();
        return false;
    }

    /// <summary>Names the scene and what goes on there.</summary>
    static string Where()
    {
        var where = $"{Scene?.GetType().Name}";
        for (
            State? state = (Scene as AppGameScene)?.StateManager?.ActiveChild;
            state is not null;
            state = state.ActiveChild
        )
            where += $" {state.GetType().Name}";
        return where;
    }

    /// <summary>Checks that all is as it should be, and waits up to a minute for that, since the servers hear of the last steps later. If something else comes up meanwhile, it is left to the next check.</summary>
    void Look()
    {
        const int seconds = 65;
        var missing = "";
        if (CanWalk)
            WalkLook.SendNews();
        for (var i = 0; i < seconds && IsAtRest && (missing = player.Missing()) != ""; i++)
            Pass(1);
        if (!IsAtRest || missing == "")
            return;
        diary.Met($"MISSING {missing}");
        BeginAnew();
    }

    void BeginAnew()
    {
        // Nobody answers a refusal while the title is waited for.
        player.MakeTrouble("");
        Do("begins anew", AppGameScene.ReturnTitle);
        player.WaitFor(() => player.Sees("はじめる"), "the title");
        // Loads that the restart has broken off are logged as errors.
        player.TakeErrors();
    }

    /// <summary>Lets game time pass. Lives and games with others run in real time; all else runs faster, and the servers' clock goes along.</summary>
    void Pass(float seconds)
    {
        player.KeepsTime = Scene is not (MapScene or MyRoomScene or TitleScene);
        player.Rest(seconds);
        var now = Clock.RealTime - start - watch.Elapsed.TotalSeconds;
        player.Servers.Game.Clock.Now += TimeSpan.FromSeconds(now - ahead);
        ahead = now;
        diary.Played = Clock.RealTime - start;
    }
}

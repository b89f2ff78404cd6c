using Brevant.Live.Service;
using Desktop;

namespace Tests.Game.LiveGames;

/// <summary>Somebody who plays: how long he needs to see something, to reach the next thing, and how often he slips.</summary>
sealed record Hand(string Name, float Reaction, float Travel, float Slip)
{
    public static readonly Hand[] All =
    [
        new("quick", .2f, .12f, .01f),
        new("usual", .3f, .18f, .03f),
        new("slow", .45f, .28f, .08f),
    ];

    /// <summary>A player who taps what he should leave alone.</summary>
    public static readonly Hand Wrong = new("wrong", .2f, .12f, 1);

    public bool Slips => Dice.Random.NextSingle() < Slip;

    /// <summary>A random error in seconds around 0, at most one reaction.</summary>
    public float Wobble => (Dice.Random.NextSingle() + Dice.Random.NextSingle() - 1) * Reaction;
}

/// <summary>How one game is played, frame by frame, by what can be seen on its screen.</summary>
abstract class Finger
{
    readonly Dictionary<Component, float> seen = [];
    protected float Free { get; private set; }

    public abstract void Play(Player player, Hand hand, SceneObject screen);

    public virtual void Rest() => seen.Clear();

    /// <summary>True once the thing has been visible for so many seconds, in which he could notice it.</summary>
    protected bool Knows(Component thing, float seconds)
    {
        if (!seen.TryGetValue(thing, out var since))
            seen[thing] = since = Clock.Time;
        return Clock.Time - since >= seconds;
    }

    protected void Forget(Component thing) => seen.Remove(thing);

    protected void Busy(float seconds) => Free = Clock.Time + seconds;

    protected static bool Shows(Component thing, string part) =>
        thing.Object.GetAllInChildren<Image>().Exists(image => image.Object.Name == part);
}

/// <summary>Taps what has been up for long enough to notice.</summary>
sealed class MoleFinger : Finger
{
    public override void Play(Player player, Hand hand, SceneObject screen)
    {
        foreach (var hole in screen.GetAllInChildren<MoleItemUI>())
        {
            var button = hole.Object.GetInChildren<Button>()!;
            if (!Reach.CanPress(button))
                Forget(hole);
            else if (Knows(hole, hand.Reaction) && Clock.Time >= Free)
            {
                Forget(hole);
                if (Shows(hole, "m_SubObject") && !hand.Slips)
                    continue;
                // The next one has to be found first.
                Busy(hand.Travel + hand.Reaction);
                player.Tap(button);
            }
        }
    }
}

/// <summary>Looks for the next number, and taps it.</summary>
sealed class BurgerFinger : Finger
{
    const float Search = 1.5f;

    public override void Play(Player player, Hand hand, SceneObject screen)
    {
        var burgers = screen
            .GetAllInChildren<BurgerItemUI>()
            .FindAll(burger => Reach.CanPress(burger.Object.GetInChildren<Button>()!));
        if (burgers.MinBy(burger => burger.Order) is not { } next || !Knows(next, hand.Reaction * Search))
            return;
        Rest();
        var tapped = hand.Slips ? burgers[^1] : next;
        player.Tap(tapped.Object.GetInChildren<Button>()!);
    }
}

/// <summary>Presses when he thinks that it is time. As long as he was always too late, he does it earlier the next time.</summary>
sealed class WatchFinger : Finger
{
    float stop,
        earlier;

    public override void Play(Player player, Hand hand, SceneObject screen)
    {
        var button = screen
            .GetAllInChildren<Button>()
            .Find(one => one.Object.Name is "Start" or "Stop" or "Reset" && Reach.CanPress(one));
        if (button is null || Clock.Time < Free)
            return;
        if (button.Object.Name == "Start")
        {
            var watch = SceneObject.FindAny<WatchService>()!;
            if (stop > 0 && watch.BestTime.Value == 0)
                earlier += hand.Reaction;
            stop = Clock.Time + watch.Info.RoundInfo.TargetSec - earlier + hand.Wobble / 2;
        }
        if (button.Object.Name == "Stop" && Clock.Time < stop)
            return;
        player.Tap(button);
        if (button.Object.Name != "Start")
            Busy(2 * hand.Reaction);
    }

    public override void Rest()
    {
        base.Rest();
        stop = earlier = 0;
    }
}

/// <summary>Goes to the meteorite that comes down next, and away from satellites.</summary>
sealed class MeteoFinger : Finger
{
    const string Meteorite = "m_MeteoriteObject",
        Satellite = "m_SatelliteObject";
    const float Lane = 140,
        Lanes = 4,
        CatchFrom = 441,
        CatchTo = 581,
        Danger = 130;

    public override void Play(Player player, Hand hand, SceneObject screen)
    {
        var slider = screen.GetInChildren<MeteoPlayerUI>()!.Object.Get<Slider>()!;
        var items = screen.GetAllInChildren<MeteoItemUI>();
        items.FindAll(item => !item.CanBeCaught).ForEach(Forget);
        var falling = items.FindAll(item => item.CanBeCaught && Knows(item, hand.Reaction));
        if (hand == Hand.Wrong)
            falling.RemoveAll(item => Shows(item, Meteorite));
        var bad = falling
            .Where(item => Shows(item, Satellite) && Fallen(item) is > CatchFrom - Danger and < CatchTo)
            .Select(LaneOf)
            .ToHashSet();
        var place = slider.Value * Lanes;
        var goal = falling
            .Where(item => Fallen(item) < CatchTo)
            .Where(item => hand == Hand.Wrong || Shows(item, Meteorite) && !bad.Contains(LaneOf(item)))
            .OrderByDescending(Fallen)
            .Select(item => (float?)LaneOf(item))
            .FirstOrDefault();
        if (goal is null && bad.Contains((int)MathF.Round(place)))
            goal = place < Lanes / 2 ? place + 1 : place - 1;
        if (goal is not { } lane || !slider.Interactable)
            return;
        // One lane takes as long as one tap beside the other.
        var step = Clock.Delta / hand.Travel;
        var next = (place + Math.Clamp(lane - place, -step, step)) / Lanes;
        player.Hold(slider.Box, new Vector2((next - .5f) * slider.Box.Size.X, 0));
    }

    static float Fallen(MeteoItemUI item) => -item.Transform.LocalPosition.Y;

    static int LaneOf(MeteoItemUI item) => (int)MathF.Round(item.Object.Parent!.Transform.LocalPosition.X / Lane) + 2;
}

/// <summary>Turns the rocket when it would leave the next gap, seen as it was a moment ago.</summary>
sealed class RocketFinger : Finger
{
    const float Turning = RocketPlayerUI.ROTATE_SPEED + .05f;

    readonly Queue<(float Time, float Off, float Speed)> views = [];
    float last;
    bool goesRight = true;

    /// <summary>When the rocket leans as it flies: a tap that came while it spun didn't turn it.</summary>
    float leansAt;

    public override void Rest()
    {
        base.Rest();
        views.Clear();
        goesRight = true;
    }

    public override void Play(Player player, Hand hand, SceneObject screen)
    {
        var rocket = screen.GetInChildren<RocketPlayerUI>()!;
        if (!rocket.IsMoving)
        {
            views.Clear();
            leansAt = Clock.Time + Turning;
            return;
        }
        if (Clock.Time > leansAt)
            goesRight = MathF.Sin(float.DegreesToRadians(rocket.Transform.LocalAngles.Z)) < 0;
        var above = rocket.Object.Parent!.Transform;
        var next = screen
            .GetAllInChildren<RocketObstacleUI>()
            .Select(row => above.PointToLocal(row.Transform.Position))
            .Where(place => place.Y > rocket.Transform.LocalPosition.Y - 40)
            .OrderBy(place => place.Y)
            .FirstOrDefault();
        var place = rocket.Transform.LocalPosition.X;
        views.Enqueue((Clock.Time, next.X - place, (place - last) / Clock.Delta));
        last = place;
        // Half of a reaction is foreseen.
        while (views.Count > 1 && Clock.Time - views.Peek().Time > hand.Reaction / 2)
            views.Dequeue();
        var (_, off, speed) = views.Peek();
        if (Clock.Time < Free)
            return;
        var wantsRight = off - speed * hand.Reaction > 0;
        if (wantsRight == goesRight)
            return;
        goesRight = wantsRight;
        Busy(hand.Travel);
        player.TapNamed("m_ProcessButton");
        leansAt = Clock.Time + Turning;
    }
}

using Brevant.Realtime.Bird;
using Engine;

namespace LocalServers.Partner.Duels;

/// <summary>How somebody who knows the slingshot holds the lever.</summary>
static class BirdAim
{
    /// <summary>Where to hold the lever to hit `target` from where the ball lies; the untouched slingshot aims at `rest`.</summary>
    public static Vector2 At(Vector3 ball, Vector3 rest, Vector3 target)
    {
        var way = target - ball;
        var time = way.Length() / Stats.StartSpeed;
        for (var i = 0; i < 4; i++)
            time = (way - Physics.Gravity * (time * time / 2)).Length() / Stats.StartSpeed;
        var (turn, lift) = Angles(way - Physics.Gravity * (time * time / 2));
        var (restTurn, restLift) = Angles(rest - ball);
        return new Vector2(MathF.IEEERemainder(turn - restTurn, 360), lift - restLift) / Stats.InputScale;
    }

    static (float Turn, float Lift) Angles(Vector3 way) =>
        (Rotations.Yaw(way), float.RadiansToDegrees(MathF.Atan2(way.Y, new Vector2(way.X, way.Z).Length())));

    /// <summary>The pot that somebody on that side would like to hit: many points, and nothing before it.</summary>
    public static Target? Choose(GameStage stage, Vector3 ball, Random dice) =>
        stage
            .Targets.OfType<Target>()
            .Where(target => target is { IsDeadTarget: false, IsOut: false })
            .OrderByDescending(target =>
                target.Score + dice.Next(250) - 60 * (target.Transform.Position - ball).Length()
            )
            .FirstOrDefault();
}

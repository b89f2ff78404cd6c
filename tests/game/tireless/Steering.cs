using Brevant;

namespace Tests.Game;

/// <summary>Walks as a player does, with the stick, and round what stands in the way.</summary>
sealed class Steering(Player player, Random dice)
{
    /// <summary>Units of the stick's plate.</summary>
    const float Pull = 60;

    const float HalfSecond = .5f;

    /// <summary>Whoever got no further than this in a second tries another side.</summary>
    const float Stuck = 1.5f;

    /// <summary>Ends when he is there, can't walk any more, or has tried for so many half seconds. `pass` lets time pass.</summary>
    public void GoTo(Vector3 place, int halfSeconds, Func<bool> canWalk, Action<float> pass)
    {
        var (last, aside) = (new Vector3(float.MaxValue), 0f);
        for (var i = 0; i < halfSeconds && canWalk(); i++)
        {
            var map = SceneObject.FindAny<MapManager>()!;
            var robot = map.PlayerManager.PlayerPos;
            var way = (place - robot) with { Y = 0 };
            if (way.Length() < 1)
                break;
            if (i % 2 == 0)
            {
                aside = Vector3.Distance(last, robot) < Stuck ? (dice.Next(2) - .5f) * MathF.PI : aside / 2;
                last = robot;
            }
            var (sin, cos) = MathF.SinCos(aside);
            way = map.MainCamera.Transform.DirectionToLocal(Vector3.Normalize(way));
            var thumb = new Vector2(way.X * cos - way.Z * sin, way.X * sin + way.Z * cos);
            player.Hold(SceneObject.FindAny<UIMapMoveButton>()!.Box, Pull * thumb);
            pass(HalfSecond);
        }
        player.LetGo();
    }
}

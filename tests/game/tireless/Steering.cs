namespace Tests.Game;

/// <summary>Walks with the stick, as a player does, and round what stands in the way.</summary>
sealed class Steering(Player player, Random dice)
{
    /// <summary>How far the stick is pulled, in units of the canvas.</summary>
    const float Pull = 60;

    const float HalfSecond = .5f;

    /// <summary>World units: if he got no further in a second, he tries another side.</summary>
    const float Stuck = 1.5f;

    /// <summary>Walks to a place. It ends when he is there, can't walk any more, or has tried for so many half seconds. `pass` lets time pass.</summary>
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

    /// <summary>Touches the stick. The robot runs on by itself when he has let go of the stick at its upper rim.</summary>
    public void Stop() => player.Touch(Desktop.Reach.PlaceOf(SceneObject.FindAny<UIMapMoveButton>()!.Box));
}

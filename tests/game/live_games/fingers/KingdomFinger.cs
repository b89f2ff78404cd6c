using Brevant.Live.Service;

namespace Tests.Game.LiveGames;

/// <summary>Steals cheese: straight to the next piece, home through the open hole, and out of the way of the lamp, which he sees as it was a moment ago.</summary>
sealed class KingdomFinger(Player player, Hand hand)
{
    const float Fear = 1.1f,
        Pull = 60;

    readonly Queue<(float Time, Vector3 Place)> lamps = [];

    /// <summary>Also chooses the free thief, again and again.</summary>
    public void Play()
    {
        if (player.Sees("だれで行く"))
        {
            player.LetGo();
            player.Tap("はじめてどろぼう");
            player.WaitFor(() => player.Sees("スティックをうごかすと"), "his turn");
        }
        if (SceneObject.FindAny<KingdomInGameManager>() is not { Player: { } thief } game)
            return;
        if (SceneObject.FindAny<KingdomLamp>() is { } lamp)
            lamps.Enqueue((Clock.Time, lamp.Transform.Position));
        while (lamps.Count > 1 && Clock.Time - lamps.Peek().Time > hand.Reaction)
            lamps.Dequeue();
        var place = thief.Transform.Position;
        var away = lamps.Count == 0 ? new Vector3(2 * Fear, 0, 0) : place - lamps.Peek().Place with { Y = place.Y };
        if (away.Length() < Fear)
            Go(thief, away);
        else if (thief.State == CharaController.UserState.Digging)
            player.LetGo();
        else
            Go(thief, GoalOf(thief, game) - place);
    }

    /// <summary>Into the light of the lamp, until he is caught there.</summary>
    public void Dare()
    {
        if (
            SceneObject.FindAny<KingdomInGameManager>() is { Player: { } thief }
            && SceneObject.FindAny<KingdomLamp>() is { } lamp
        )
            Go(thief, (lamp.Transform.Position - thief.Transform.Position) with { Y = 0 });
    }

    static Vector3 GoalOf(CharaController thief, KingdomInGameManager game) =>
        thief.State == CharaController.UserState.Carry
            ? SceneObject
                .FindAll<KingdomHoleController>()
                .First(hole => hole.Contains(hole.Transform.Position))
                .Transform.Position
            : game
                .TreasureAreas.Select(area => area.Transform.Position)
                .MinBy(area => Vector3.Distance(area, thief.Transform.Position));

    /// <summary>Moves the thief with the lever, whose directions count from where he faces.</summary>
    void Go(CharaController thief, Vector3 way)
    {
        if (SceneObject.FindAny<KingdomMoveButtonUI>() is not { } lever)
            return;
        way = Vector3.Normalize(way) * Pull;
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(thief.Transform.LocalAngles.Y));
        player.Hold(lever.Box, new Vector2(way.X * cos - way.Z * sin, way.X * sin + way.Z * cos));
    }
}

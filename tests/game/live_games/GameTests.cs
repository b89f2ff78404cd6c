using Brevant;
using Brevant.Live;
using Brevant.Live.Service;

namespace Tests.Game.LiveGames;

/// A finger plays the games with the performers, in the recording of a live. Bingo, which comes last, deals its card.
[Collection("engine")]
public sealed class GameTests
{
    /// Each game with what is pressed in its round.
    static readonly (string Name, string Choice)[] Games =
    [
        ("rps", "m_RockButton"),
        ("quiz", "m_MaruButton"),
        ("minority", "m_Button"),
        ("hal", "m_HighButton"),
        ("amida", "m_Button"),
        ("burger", "m_Button"),
        ("mole", "m_Button"),
        ("watch", "Start"),
        ("rocket", "m_ProcessButton"),
        ("shinobi", "m_ProcessButton"),
        ("ufo", "m_Button"),
    ];

    [Fact]
    public void All_are_played_to_their_ends()
    {
        using var player = new Player { WaitingFrame = 1f / 20 };
        var lives = player.Servers.Game.Lives;
        lives.Acts = string.Join(' ', [.. Games.Select(game => game.Name), "squad", "bingo"]);
        Prepare(player);
        player.EnterRoom();
        player.Tap("ライブ");
        player.Tap("アーカイブ");
        player.Tap("終了まで");
        foreach (var (name, choice) in Games)
        {
            Button? button = null;
            player.WaitFor(
                () =>
                    (
                        button = SceneObject
                            .FindAny<AppGameUIStacker>()
                            ?.Object.GetAllInChildren<Button>()
                            .FirstOrDefault(one => one.Object.Name == choice && Player.IsInFront(one))
                    ) != null,
                $"the choice of {name}"
            );
            player.Tap(button!);
            player.WaitFor(() => player.Sees("おわり"), $"the end of {name}");
        }
        player.WaitFor(() => player.Sees("もちこたえた！") || player.Sees("つかまった"), "the end of her training");
        player.WaitFor<BingoUI>();
        player.WaitFor(() => SceneObject.FindAll<BingoCardCellUI>().Any(), "the card");
        player.AssertNoErrors();
    }

    /// Out of his hole, three seconds in the cheese, and home; whoever is caught goes again.
    [Fact]
    public void A_thief_brings_cheese_home_and_the_server_counts_it()
    {
        using var player = new Player();
        player.Servers.Game.Lives.Acts = "kingdom";
        Prepare(player);
        player.EnterRoom();
        player.Tap("ライブ");
        player.Tap("アーカイブ");
        player.Tap("終了まで");
        player.WaitFor(
            () =>
            {
                if (player.Sees("だれで行く"))
                {
                    player.Tap("はじめてどろぼう");
                    player.WaitFor(() => player.Sees("スティックをうごかすと"), "his turn");
                    player.Drag(SceneObject.FindAny<KingdomMoveButtonUI>()!.Box, new Vector2(0, 30), () => { });
                }
                Steal(SceneObject.FindAny<KingdomInGameManager>());
                return player.Sees("1<size=30>コ") || player.Sees("2<size=30>コ");
            },
            "the first piece"
        );
        // What the server doesn't count is taken back.
        player.Step(200);
        Assert.False(player.Sees("0<size=30>コ"));
        player.AssertNoErrors();
    }

    /// Straight to the next cheese, or to the open hole.
    static void Steal(KingdomInGameManager? game)
    {
        if (game?.Player is not { } thief)
            return;
        var place = thief.Transform.Position;
        var goal =
            thief.State == CharaController.UserState.Carry
                ? SceneObject
                    .FindAll<KingdomHoleController>()
                    .First(hole => hole.Contains(hole.Transform.Position))
                    .Transform.Position
                : game.TreasureAreas.MinBy(area => Vector3.Distance(area.Position, place))!.Position;
        if (thief.State == CharaController.UserState.Digging)
            return;
        var way = Vector3.Normalize(goal - place) * .004f;
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(thief.Transform.LocalAngles.Y));
        thief.Mover.Move(new Vector2(way.X * cos - way.Z * sin, way.X * sin + way.Z * cos));
    }

    /// The game's seconds fly past in a test, but not those in which voices are made.
    static void Prepare(Player player)
    {
        var game = player.Servers.Game;
        foreach (var (_, act) in game.Lives.PlaybillOf(game.Programme.Past(game.Clock.Now)[0].Id).Acts())
            Assert.NotEmpty(act.Sound);
    }
}

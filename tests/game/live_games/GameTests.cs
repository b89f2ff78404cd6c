using Brevant.Live;
using Brevant.Live.Service;
using Desktop;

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
        Recording.Watch(player, string.Join(' ', [.. Games.Select(game => game.Name), "squad", "bingo"]));
        foreach (var (name, choice) in Games)
        {
            Button? button = null;
            player.WaitFor(
                () =>
                    (
                        button = SceneObject
                            .FindAny<AppGameUIStacker>()
                            ?.Object.GetAllInChildren<Button>()
                            .FirstOrDefault(one => one.Object.Name == choice && Reach.CanPress(one))
                    ) != null,
                $"the choice of {name}"
            );
            player.Tap(button!);
            player.WaitFor(() => player.Sees("おわり"), $"the end of {name}");
        }
        player.WaitFor(() => player.Sees("もちこたえた！") || player.Sees("つかまった"), "the end of her training");
        player.WaitFor<BingoUI>();
        player.WaitFor(() => SceneObject.FindAll<BingoCardCellUI>().Any(), "the card");
        player.WaitFor<BingoMachineMixer>();
        Assert.InRange(SceneObject.FindAny<BingoMachineMixer>()!.Transform.Position.X, 1, 1.5f);
        player.AssertNoErrors();
    }

    /// Out of his hole, three seconds in the cheese, and home; whoever is caught goes again.
    [Fact]
    public void A_thief_brings_cheese_home_and_the_server_counts_it()
    {
        using var player = new Player();
        Recording.Watch(player, "kingdom");
        var finger = new KingdomFinger(player, Hand.All[0]);
        player.WaitFor(
            () =>
            {
                finger.Play();
                return player.Sees("1<size=30>コ") || player.Sees("2<size=30>コ");
            },
            "the first piece"
        );
        // What the server doesn't count is taken back.
        player.Step(200);
        Assert.False(player.Sees("0<size=30>コ"));
        player.AssertNoErrors();
    }
}

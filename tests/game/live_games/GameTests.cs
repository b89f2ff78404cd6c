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
        using var player = new Player();
        var lives = player.Servers.Game.Lives;
        lives.Acts = string.Join(' ', [.. Games.Select(game => game.Name), "bingo"]);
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
        player.WaitFor<BingoUI>();
        player.WaitFor(() => SceneObject.FindAll<BingoCardCellUI>().Any(), "the card");
        player.AssertNoErrors();
    }

    /// The game's seconds fly past in a test, but not those in which voices are made.
    static void Prepare(Player player)
    {
        var game = player.Servers.Game;
        foreach (var (_, act) in game.Lives.PlaybillOf(game.Programme.Past(game.Clock.Now)[0].Id).Acts())
            Assert.NotEmpty(act.Sound);
    }
}

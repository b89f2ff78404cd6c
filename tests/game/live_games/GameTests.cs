using Brevant.Live;
using Brevant.Live.Service;
using Brevant.Net;
using Desktop;

namespace Tests.Game.LiveGames;

/// A finger plays the games with the performers, in the recording of a live. Bingo, which comes last, deals its card.
[Collection("engine")]
public sealed class GameTests
{
    /// Each game with what can be pressed in its round. Where one answer wins, it is given, and these words follow.
    static readonly (string Name, string[] Choices, string? Won)[] Games =
    [
        ("rps", ["m_RockButton", "m_PaperButton", "m_ScissorsButton"], "勝ち！"),
        ("quiz", ["m_MaruButton", "m_BatsuButton"], "せいかい！"),
        ("minority", ["m_Button"], null),
        ("hal", ["m_HighButton", "m_LowButton"], "ヒット！"),
        ("amida", ["m_Button"], null),
        ("burger", ["m_Button"], null),
        ("mole", ["m_Button"], null),
        ("watch", ["Start"], null),
        ("rocket", ["m_ProcessButton"], null),
        ("shinobi", ["m_ProcessButton"], null),
        ("ufo", ["m_Button"], null),
    ];

    static int Round =>
        SceneObject.FindAny<RpsService>()?.Info.Round
        ?? SceneObject.FindAny<QuizService>()?.Info.Round
        ?? SceneObject.FindAny<HalService>()!.Info.Round;

    static Button? Find(string name) =>
        SceneObject
            .FindAny<AppGameUIStacker>()
            ?.Object.GetAllInChildren<Button>()
            .FirstOrDefault(one => one.Object.Name == name && Reach.CanPress(one));

    [Fact]
    public void All_are_played_to_their_ends()
    {
        using var player = new Player { WaitingFrame = 1f / 20 };
        var hosts = Recording.Watch(player, string.Join(' ', [.. Games.Select(game => game.Name), "squad", "bingo"]));
        foreach (var (i, (name, choices, won)) in Games.Index())
        {
            player.WaitFor(() => Find(choices[0]) != null, $"the choice of {name}");
            var answer =
                won == null
                    ? 0
                    : Array.FindIndex(choices, choice =>
                        Judge(Array.IndexOf(choices, choice) + 1) == LiveGameResultStatus.Win
                    );
            player.Tap(Find(choices[answer])!);
            player.WaitFor(() => player.Sees("おわり"), $"the end of {name}");
            if (won != null)
                player.WaitFor(() => player.Sees(won), $"{won} in {name}");

            LiveGameResultStatus Judge(int number) => hosts[i].Judge(Round, $"{number}").Status;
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

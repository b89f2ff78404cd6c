using Brevant;
using LocalServers.Performers;

namespace Tests.Game.LiveGames;

/// From the home into the newest recording of a live, with these acts.
static class Recording
{
    /// The game's seconds fly past in a test, but not those in which voices are made: they are made before. Answers with the games of that live.
    public static GameHost[] Watch(Player player, string acts)
    {
        var game = player.Servers.Game;
        game.Lives.Acts = acts;
        var live = game.Programme.Past(game.Clock.Now)[0].Id;
        foreach (var (_, act) in game.Lives.PlaybillOf(live).Acts())
            Assert.NotEmpty(act.Sound);
        player.EnterRoom();
        player.Tap("ライブ");
        player.Tap("アーカイブ");
        player.Tap("終了まで");
        // What is missing for it may be worth a question.
        player.WaitFor(() => player.Sees("はい") || Player.IsIn<LiveScene>(), "the live");
        if (player.Sees("はい"))
            player.Tap("はい");
        return game.Lives.GamesOf(live);
    }
}

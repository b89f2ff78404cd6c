using Brevant;
using Brevant.Live;
using LocalServers.Performers;
using Quorix.Pelloma;

namespace Tests.Game.LiveGames;

/// <summary>Leads from the home into the newest recording of a live, with these acts.</summary>
static class Recording
{
    /// <summary>The game's seconds fly past in a test, but not those in which voices and movements are made: they are made before. Answers with the games of that live.</summary>
    public static GameHost[] Watch(Player player, string acts)
    {
        var game = player.Servers.Game;
        game.Lives.Acts = acts;
        // The newest one may last longer with these acts, and not be over yet.
        var live = game.Programme.Past(game.Clock.Now, new HashSet<int>())[1];
        foreach (var (_, act) in game.Lives.PlaybillOf(live.Id).Acts())
            Assert.True(act.Sound.Count > 0 && act.Actors.Count > 0);
        player.EnterRoom();
        player.Tap("ライブ");
        player.Tap("アーカイブ");
        player.WaitFor<UILiveArchiveMenu>();
        player.Step(60);
        player.Tap(live.Title);
        // The game may ask before it downloads what is missing for the live.
        player.WaitFor(() => player.Sees("はい") || Player.IsIn<LiveScene>(), "the live");
        if (player.Sees("はい"))
            player.Tap("はい");
        player.WaitFor(() => Player.IsIn<LiveScene>() && PellomaCommBase.I is not null, "the recording");
        return game.Lives.GamesOf(PellomaCommBase.I.LiveID);
    }
}

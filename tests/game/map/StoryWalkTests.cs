using Brevant;
using Brevant.Net;

namespace Tests.Game.Maps;

/// The story beside the walk, with the scripts that the players get.
[Collection("engine")]
public sealed class StoryWalkTests : IDisposable
{
    readonly Player player = new();

    public void Dispose() => player.Dispose();

    static MapManager Map => SceneObject.FindAny<MapManager>()!;

    [Fact]
    public void Who_meets_the_one_who_waits_hears_the_end_and_walks_on_to_the_next_part()
    {
        player.EnterRoom();
        player.Servers.Game.Store.Save(UserManager.I.UserData.Id, new UserMainEpisode { MainEpisodeId = 2 });
        player.WaitForTown();
        Assert.Equal("駅へ、ミカンに会いに行こう", Map.EpisodeManager.MainEpisode?.ClearConditionText);

        player.WaitFor(() => player.Sees("まっすぐな道があれば"), "talk on the way");

        MapPelloma? waiting = null;
        player.WaitFor(() => (waiting = SceneObject.FindAny<MapPelloma>()) != null, "somebody at the end of the way");
        Map.PlayerManager.SetPlayerPosition(waiting!.Transform.Position + new Vector3(9, 0, 0), false, true);
        Map.EntityManager.EnemyManager.LoadEntity(Map.PlayerManager.PlayerPos);
        player.Step(30);
        Map.PlayerManager.SetPlayerPosition(waiting.Transform.Position + new Vector3(0.5f, 0, 0), false, true);
        player.WaitFor(
            () =>
            {
                player.SkipStory();
                return player.Sees("やったね！");
            },
            "the end of the part"
        );
        // What was won, and the bond that grew.
        player.Tap("つぎへ");
        player.Tap("つぎへ");
        player.WaitForTown();
        Assert.Equal(3, Map.EpisodeManager.MainEpisode?.MainEpisodeId);
        player.AssertNoErrors();
    }
}

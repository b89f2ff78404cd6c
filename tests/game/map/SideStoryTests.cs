using Brevant;

namespace Tests.Game.Maps;

/// A performer stands in the town and has something to tell.
[Collection("engine")]
public sealed class SideStoryTests : IDisposable
{
    readonly Album album = new();
    readonly Player player;

    public SideStoryTests() => player = new Player(mode: album.Mode);

    public void Dispose() => player.Dispose();

    [Fact]
    public void Who_listens_to_a_performer_gets_something_and_walks_on()
    {
        player.GoToTown();
        MapSideStory? teller = null;
        player.WaitFor(() => (teller = SceneObject.FindAny<MapSideStory>()) != null, "somebody with a story");
        SceneObject.FindAny<MapManager>()!.PlayerManager.SetPlayerPosition(teller!.Transform.Position, false, false);
        album.Shoot(player, "teller");
        var gifts = UserManager.I.UserGiftList!.Sum(gift => gift.Amount);
        player.Tap("話をきく");
        player.WaitFor(
            () =>
            {
                player.SkipStory();
                player.TryTap("つぎへ");
                return teller.IsDestroyed && Player.IsWalking;
            },
            "the walk"
        );
        Assert.Equal(gifts + 1, UserManager.I.UserGiftList!.Sum(gift => gift.Amount));
        Assert.True(player.Sees("km/h"));
        album.Shoot(player, "afterwards");
        player.AssertNoErrors();
    }
}

/*
 * Plays one visit to a performer in the town from beginning to end. The test sets the account to
 * the last part of the story, finds a teller, travels elsewhere through FollowOnJourney and then
 * hears the story, with a pause in between. The teller found before the journey is used after it,
 * so the same object has to come along. The sum of gifts is taken just before the talk and
 * compared afterwards, and the radio has to fall silent and return.
 */
using Brevant;
using Brevant.Net;
using Desktop;
using ServerStory = global::LocalServers.Game.Story;

namespace Tests.Game.Maps;

/// <summary>A performer stands in the town and has something to tell.</summary>
public sealed class SideStoryTests : PlayedTests
{
    [Fact]
    public void Who_listens_to_a_performer_gets_something_and_walks_on()
    {
        player.EnterRoom();
        // While the last live comes near, all eight wait for that.
        var servers = player.Servers.Game;
        // Parts are counted from one, so the length of the list is also the number of its last
        // part.
        ServerStory.BeginAt(servers.Store, UserManager.I.UserData.Id, servers.Master.Story.Length);
        SaveData.I.Map.SetPlayRadio(true);
        player.GoToTown();
        MapSideStory? teller = null;
        player.WaitFor(() => (teller = SceneObject.FindAny<MapSideStory>()) is not null, "somebody with a story");
        player.WaitForTown();
        FollowOnJourney(teller!.SideEpisodeId);
        // The robot is put exactly where she stands; within ten steps something has to move it
        // more than 1.5 away.
        Map.PlayerManager.SetPlayerPosition(teller.Transform.Position, false, false);
        player.Step(10);
        album.Shoot(player, "teller");
        Assert.True(
            Vector3.Distance(Map.PlayerManager.PlayerPos, teller.Transform.Position) > 1.5f,
            "he stands in her"
        );
        // Amounts are summed, not entries, so one more of a gift that he already owns counts too.
        var gifts = UserManager.I.UserGiftList!.Sum(gift => gift.Amount);
        player.WaitFor(HudTests.RadioTalks, "the radio");
        player.Tap("話をきく");
        player.WaitFor<UIEventControl>();
        player.Step(180);
        Assert.False(HudTests.RadioTalks(), "the radio talks on while a story is told");
        player.GoBack(
            () => SceneObject.FindByName("m_ResumeButton")?.Get<Button>() is { } resume && Reach.CanPress(resume),
            "its pause"
        );
        player.Tap("再開");
        var hasBond = false;
        player.WaitFor(
            () =>
            {
                // The bond is shown only for a while, and the walk is reached later, so one
                // sighting in any round is kept.
                hasBond |= SceneObject.FindAny<UIStoryKizuna>() is not null;
                player.SkipStory();
                player.TryTap("つぎへ");
                player.TryTap("OK");
                return teller.IsDestroyed && Player.IsWalking;
            },
            "the walk"
        );
        Assert.True(hasBond, "nothing told of the bond");
        Assert.Equal(gifts + 1, UserManager.I.UserGiftList!.Sum(gift => gift.Amount));
        Assert.True(player.Sees("km/h"));
        player.WaitFor(HudTests.RadioTalks, "the radio again");
        album.Shoot(player, "afterwards");
        player.AssertNoErrors();
    }

    /// <summary>He has chosen to go to her, and travels. She comes along, and the arrow leads to her new place.</summary>
    void FollowOnJourney(int story)
    {
        Map.Dispatcher.Dispatch(
            MiniMapIconManager.Event.SetDestination,
            new MapDestination
            {
                Id = MapDestination.IdOfSideStory(story),
                LatLng = Map.EpisodeManager.UserSideEpisode[0].Destination,
                LocationType = LocationSourceType.Episode,
            }
        );
        var osaka = new LatLng(34.7025, 135.4959);
        player.JumpTo(osaka);
        // Osaka was chosen freely, so the goal is within a walk of it only if it was moved after
        // the jump.
        player.WaitFor(
            () => Map.DestinationManager.MapDestination is { LatLng: var goal } && FarWay.IsWalk(osaka, goal),
            "the way to her new place"
        );
        player.WaitForTown();
    }
}

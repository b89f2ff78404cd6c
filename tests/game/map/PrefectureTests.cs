/*
 * Plays through arrivals in places new to the robot and checks the banners that name them. An
 * arrival is brought about by an event dispatched straight to the map, by a location that ComeTo
 * writes into the user's data, or by a jump to a city's coordinates. ShowsBanner then reads the
 * text on the screen, so waits and assertions go by what a player could read. ComeTo and
 * ShowsBanner share one prefecture name and must agree on it.
 */
using Brevant;
using Brevant.Net;

namespace Tests.Game.Maps;

/// <summary>Where the robot has never been.</summary>
public sealed class PrefectureTests : PlayedTests
{
    const string Prefecture = "東京都";
    const int Setagaya = 101;

    [Fact]
    public void A_new_prefecture_shows_itself_and_the_walk_goes_on()
    {
        player.GoToTown();
        Map.Dispatcher.Dispatch(
            MapGeneralEventManager.ReceiveEvent.ReceiveEvent,
            new MapGeneralTalk
            {
                Type = MapGeneralTalkType.FirstEnterPrefecture,
                AssetPath = "Sequence/Story/FirstPrefecture/FirstPrefecture",
                Params = "3000001",
            }
        );
        player.WaitFor(Fade.IsOut, "the scene's beginning");
        player.Press(Key.Escape);
        // A banner that hangs under any other parent doesn't count, and while there is none the
        // chain gives null and the wait goes on.
        player.WaitFor(() => SceneObject.FindAny<UIMapArrivalPrefecture>()?.Object.Parent?.Name == "Words", "its name");
        player.WaitFor(() => player.Sees("かみなりだいこ"), "the gift that waits there");
        for (var i = 0; i < 5; i++)
        {
            player.Step(30);
            album.Shoot(player, "prefecture");
        }
        player.WaitForTown();
        player.AssertNoErrors();
    }

    [Fact]
    public void Each_town_shows_its_name_even_after_a_banner_that_was_cut_short()
    {
        player.GoToTown();
        player.WaitForTown();
        foreach (var town in (string[])["西の町", "東の町"])
        {
            // Only the names change, not the coordinates, so the banner can't come from his having
            // moved.
            ComeTo(town);
            player.WaitFor(() => ShowsBanner(town), "its banner");
            // Opening the menu cuts the banner short. The second round of the loop then proves
            // that the next town's banner still comes.
            player.TapNamed("m_PauseButton");
            player.Step(30);
            Assert.False(ShowsBanner(town));
            player.GoBack(() => Map.UIManager.Peak is UIMapMain, "the walk");
            player.WaitForTown();
        }

        // ポトン speaks only now and then.
        player.Servers.Game.Clock.Now += TimeSpan.FromMinutes(5);
        player.JumpTo(MasterDataManager.I.FindCity(Setagaya)!.LatLng);
        player.WaitFor(() => ShowsBanner("世田谷区"), "its banner");
        player.WaitFor(() => player.Sees("駅と、お店と、ベンチ。"), "what ポトン says of it");
        player.WaitForTown();
        player.AssertNoErrors();
    }

    /// <summary>The place where he stands belongs to this town now.</summary>
    static void ComeTo(string town)
    {
        var here = UserManager.I.UserDataSet!.UserLocation!;
        UserManager.I.ApplyUserLocation(
            new UserLocation
            {
                PrefectureNameJapanese = Prefecture,
                CityName = town,
                Latitude = here.Latitude,
                Longitude = here.Longitude,
            }
        );
    }

    /// <summary>Its sign hides the button to which the lesson points.</summary>
    [Fact]
    public void A_new_place_tells_its_name_after_the_lesson_that_holds_the_robot()
    {
        const string town = "西の町";
        // The story is set back before the room is entered, so that the game starts from that
        // part.
        global::LocalServers.Game.Story.BeginAt(player.Servers.Game.Store, player.Id, part: 3);
        player.EnterRoom();
        player.WaitFor(
            () =>
            {
                // The round that finds the talk returns before SkipStory, so this wait doesn't
                // skip the lesson it is looking for.
                if (SceneObject.FindAny<MapManager>() is { EpisodeManager.IsTalking: true })
                    return true;
                player.TryTap("おでかけ");
                player.SkipStory();
                return false;
            },
            "the lesson"
        );
        ComeTo(town);
        player.WaitFor(
            () =>
            {
                player.Touch(new Vector2(0.5f, 0.7f));
                return SceneObject.FindByName("m_Focus") is not null;
            },
            "the light on the button"
        );
        // Sixty steps give the banner time to appear too early, which the assertion after them
        // would catch.
        player.Step(60);
        Assert.NotNull(SceneObject.FindByName("m_MiniMapButton"));
        Assert.False(ShowsBanner(town));
        player.WaitFor(
            () =>
            {
                SceneObject.FindAny<UIEventBg>()?.OnPushButton();
                player.SkipStory();
                if (player.Sees("歩いた日本"))
                    player.Press(Key.Escape);
                return ShowsBanner(town);
            },
            "its banner"
        );
        player.AssertNoErrors();
    }

    /// <summary>
    /// The text must hold the prefecture's line and then the town's, each with its line break. The
    /// last break keeps a longer name that merely begins like the town's from matching.
    /// </summary>
    static bool ShowsBanner(string town) =>
        SceneObject
            .FindAll<UIMapArrival>()
            .Exists(banner => ScreenText.Read(banner.Object).Contains($"{Prefecture}\n{town}\n"));
}

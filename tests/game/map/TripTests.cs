using Brevant;

namespace Tests.Game.Maps;

/// From town to town.
[Collection("engine")]
public sealed class TripTests : IDisposable
{
    readonly Album album = new();
    readonly Player player;

    public TripTests() => player = new Player(mode: album.Mode);

    public void Dispose() => player.Dispose();

    static MapManager Map => SceneObject.FindAny<MapManager>()!;

    [Fact]
    public void A_station_is_opened_and_a_train_takes_the_robot_to_another_town()
    {
        player.GoToTown();
        player.WaitFor(() => SceneObject.FindAny<MapStation>() != null, "the station");
        player.WaitFor(() => SceneObject.FindAll<MapFacilityBehavior>().Count == 7, "seven shops");
        GoTo(SceneObject.FindAny<MapStation>()!, 9);
        album.Shoot(player, "station");
        GoTo(SceneObject.FindAny<MapStation>()!, 5);
        player.Tap("駅をひらく");
        player.WaitFor(() => SceneObject.FindAny<UIMapStationRelease>() != null, "the news of it");
        album.Shoot(player, "released");
        player.Tap("やった");
        player.WaitFor(() => SceneObject.FindAny<UIMapStationRelease>() == null, "the town again");
        player.Step(30);

        GoTo(SceneObject.FindAny<MapStation>()!, 20);
        GoTo(SceneObject.FindAny<MapStation>()!, 5);
        player.Tap("駅にはいる");
        player.WaitFor(() => player.Sees("札幌"), "where the trains go");
        album.Shoot(player, "board");
        player.Tap("札幌");
        player.WaitFor(
            () =>
                UserManager.I.UserDataSet!.UserLocation!.PrefectureName == "北海道"
                && SceneObject.FindAny<MapStation>() is { } station
                && (station.Transform.Position - Map.PlayerManager.PlayerPos).Length() < 80,
            "Hokkaido"
        );
        player.WaitForTown();
        player.Step(120);
        album.Shoot(player, "arrival");
        player.AssertNoErrors();
    }

    void GoTo(Component place, float away)
    {
        var at = place.Transform.Position + place.Transform.Forward * away;
        Map.PlayerManager.SetPlayerPosition(GoogleMapManager.GetObjectPosFromTerrain(at), false, true);
        player.Step(30);
    }
}

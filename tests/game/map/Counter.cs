using Brevant;
using Brevant.Net;

namespace Tests.Game.Maps;

/// <summary>Leads to the counter of a shop or a hall.</summary>
static class Counter
{
    /// <summary>Enters a building of this type from the street, and goes to its counter.</summary>
    public static void GoInto(Player player, FacilityType type)
    {
        var hall = StandBefore(player, type);
        // The hall that he comes from is still offered for a moment.
        player.AssertReads<UIMapOverhead>(hall.FacilityParameter.Data.Name);
        player.Tap("中にはいる");
        var robot = SceneObject.FindAny<MapManager>()!.PlayerManager;
        player.WaitFor(() => robot.GetCondition() == MapPlayerManager.Condition.FACILITY, "the robot in the hall");
        player.WaitFor(() => player.Sees("外に出る"), "the way out");
        // He still takes his first steps inside.
        player.Step(90);
        GoTo(player);
    }

    /// <summary>Goes to the door of such a building.</summary>
    public static MapFacilityBehavior StandBefore(Player player, FacilityType type)
    {
        MapFacilityBehavior? hall = null;
        player.WaitFor(
            () =>
                (
                    hall = SceneObject
                        .FindAll<MapFacilityBehavior>()
                        .Find(shop => shop.FacilityParameter.Data.FacilityType == type)
                )
                    is not null,
            $"the hall of {type}"
        );
        var robot = SceneObject.FindAny<MapManager>()!.PlayerManager;
        robot.SetPlayerPosition(GoogleMapManager.GetObjectPosFromTerrain(hall!.Transform.Position), false, true);
        return hall;
    }

    /// <summary>Goes to the counter when the robot is inside already.</summary>
    public static void GoTo(Player player)
    {
        MapFacilityEvent? counter = null;
        player.WaitFor(
            () =>
                (counter = SceneObject.FindAll<MapFacilityEvent>().Find(zone => zone.Object.Children.Count > 0))
                    is not null,
            "the counter"
        );
        SceneObject
            .FindAny<MapManager>()!
            .PlayerManager.SetPlayerPosition(counter!.Transform.PointToWorld(new Vector3(0, 0, 1)), false, true);
        player.Step(30);
    }
}

/*
 * Saves progress to the server, on the map and inside a named area. The map save is a report: it
 * carries the robot's position and passed positions, which Tell on the base class can fill in, and
 * after a success those positions are forgotten. The dungeon save carries movements and the ids of
 * acquired items but no position, so it has nothing to forget.
 */
using Brevant.Net;

public class MapNetworkSaveParam : MapReportParam<MapSaveResponse>
{
    public bool IsBlockUI;

    /// <summary>Metres.</summary>
    public float Height;
    public MiniMapIconType DestinationMiniMapIconType;
    public int? DestinationQuestId;
}

public static class MapNetworkSave
{
    public static void Request(MapNetworkSaveParam param)
    {
        // Comes before Send so that the forgetting handler is in place whenever the answer
        // arrives. It is appended to param.OnSuccess, so use a new param for each save: one sent
        // twice would run the handler twice.
        MapRequest.ForgetPassed(param);
        MapRequest.Send(
            new MapSaveApi
            {
                Param =
                {
                    Latitude = param.LatLng.Lat,
                    Longitude = param.LatLng.Lng,
                    Altitude = param.Height,
                    Depth = param.Depth,
                    UserMovements = param.UserMovements,
                    PassedPositions = param.PassedPositions,
                    DestinationMiniMapIconType = param.DestinationMiniMapIconType,
                    DestinationQuestId = param.DestinationQuestId,
                },
            },
            param,
            param.IsBlockUI
        );
    }
}

public class MapNetworkDungeonSaveParam : MapRequestParam<NamedAreaSaveResponse>
{
    public bool IsBlockUI;
    public Brevant.Net.MapItem[]? Items;
    public UserMovement[] UserMovements = [];
}

public static class MapNetworkDungeonSave
{
    /// <summary>
    /// Null and empty Items both give a null id list, never an empty one; two items give an array
    /// of their two UniqueIds in the same order.
    /// </summary>
    public static void Request(MapNetworkDungeonSaveParam param) =>
        MapRequest.Send(
            new NamedAreaSaveApi
            {
                Param =
                {
                    AcquiredMapItemUniqueIds = param.Items is { Length: > 0 } items
                        ? [.. items.Select(item => item.UniqueId)]
                        : null!,
                    UserMovements = param.UserMovements,
                },
            },
            param,
            param.IsBlockUI
        );
}

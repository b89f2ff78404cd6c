/*
 * Sends what the player does at places on the map: visits, transport, moves, treasure boxes,
 * destinations, letter settings and the radio. Visits, transportation and treasure boxes are
 * reports: MapRequest.SendReport adds the robot's position and movements to them and has the
 * passed positions forgotten after a success. The caller must fill in that part of the param, for
 * instance with Tell, before calling Request. The others go through plain Send and carry just the
 * values copied here. Input is blocked during all of them.
 */
using Brevant.Net;

// Towns, stations, treasure, letters and the radio.

public class MapNetworkVisitCityParam : MapReportParam<MapVisitCityResponse>
{
    public int CityId;
}

public static class MapNetworkVisitCity
{
    /// <summary>
    /// Sets CityId alone, because SendReport fills in Latitude, Longitude, Depth, UserMovements and
    /// PassedPositions from the param. Without a Dispatcher on the param the request still goes
    /// out, but no positions are forgotten.
    /// </summary>
    public static void Request(MapNetworkVisitCityParam param) =>
        MapRequest.SendReport(new MapVisitCityApi { Param = { CityId = param.CityId } }, param);
}

public class MapNetworkVisitStationParam : MapReportParam<MapVisitStationResponse>
{
    public int CityId;
}

public static class MapNetworkVisitStation
{
    public static void Request(MapNetworkVisitStationParam param) =>
        MapRequest.SendReport(new MapVisitStationApi { Param = { CityId = param.CityId } }, param);
}

public class MapNetworkTransportationParam : MapReportParam<MapTransportationResponse>
{
    public Transportation Transportation;
}

public static class MapNetworkTransportation
{
    public static void Request(MapNetworkTransportationParam param) =>
        MapRequest.SendReport(
            new MapTransportationApi
            {
                Param =
                {
                    TransportationId = param.Transportation.TransportationId,
                    TransportationType = param.Transportation.TransportationType,
                },
            },
            param
        );
}

public class MapNetworkMoveParam : MapRequestParam<MapMoveResponse>
{
    public Transportation Destination,
        Departure;
    public MiniMapIconType DestinationMiniMapIconType;
    public int? DestinationQuestId;
}

public static class MapNetworkMove
{
    /// <summary>
    /// Names both ends of the trip by id and type, so each pair must come from the same
    /// Transportation. Destination and Departure have the same type, so a mix-up between them would
    /// compile and reverse the trip.
    /// </summary>
    public static void Request(MapNetworkMoveParam param) =>
        MapRequest.Send(
            new MapMoveApi
            {
                Param =
                {
                    DestinationTransportationId = param.Destination.TransportationId,
                    DestinationTransportationType = param.Destination.TransportationType,
                    DepartureTransportationId = param.Departure.TransportationId,
                    DepartureTransportationType = param.Departure.TransportationType,
                    DestinationMiniMapIconType = param.DestinationMiniMapIconType,
                    DestinationQuestId = param.DestinationQuestId,
                },
            },
            param
        );
}

public class MapNetworkMovePresentLocationParam : MapRequestParam<MapMovePresentLocationResponse>
{
    public bool ShouldResetEpisodes;
    public MiniMapIconType DestinationMiniMapIconType;
    public int? DestinationQuestId;

    /// <summary>Where the player himself is, if he told.</summary>
    public double? UserLatitude,
        UserLongitude;
}

public static class MapNetworkMovePresentLocation
{
    /// <summary>
    /// Each coordinate falls back to 0 on its own: with both null the request carries 0 and 0, and
    /// with just the longitude null it carries the real latitude and 0. Set both or neither.
    /// </summary>
    public static void Request(MapNetworkMovePresentLocationParam param) =>
        MapRequest.Send(
            new MapMovePresentLocationApi
            {
                Param =
                {
                    ShouldResetEpisodes = param.ShouldResetEpisodes,
                    DestinationMiniMapIconType = param.DestinationMiniMapIconType,
                    DestinationQuestId = param.DestinationQuestId,
                    UserLatitude = param.UserLatitude ?? 0,
                    UserLongitude = param.UserLongitude ?? 0,
                },
            },
            param
        );
}

public class MapNetworkOpenTreasureBoxParam : MapReportParam<MapOpenTreasureResponse>
{
    public string UniqueID;
    /// <summary>
    /// Holds string ids, while AbandonConsumableItemIds holds numeric ones, so the two lists can't
    /// be exchanged. Neither has a default: left unset, they go out as null.
    /// </summary>
    public string[] RemoveUserConsumableItemIds;
    public long[] AbandonConsumableItemIds;
}

public static class MapNetworkOpenTreasureBox
{
    public static void Request(MapNetworkOpenTreasureBoxParam param) =>
        MapRequest.SendReport(
            new MapOpenTreasureApi
            {
                Param =
                {
                    UniqueId = param.UniqueID,
                    RemoveUserConsumableItemIds = param.RemoveUserConsumableItemIds,
                    AbandonConsumableItemIds = param.AbandonConsumableItemIds,
                },
            },
            param
        );
}

public class MapNetworkSetDestinationParam : MapRequestParam<MapSetDestinationResponse>
{
    public int? DestinationQuestId;
    public double Latitude;
    public double Longitude;
}

public static class MapNetworkSetDestination
{
    /// <summary>
    /// The coordinates are plain doubles and go out in every case, as 0 if not set, whether or not
    /// a quest id is given.
    /// </summary>
    public static void Request(MapNetworkSetDestinationParam param) =>
        MapRequest.Send(
            new MapSetDestinationApi
            {
                Param =
                {
                    DestinationQuestId = param.DestinationQuestId,
                    Latitude = param.Latitude,
                    Longitude = param.Longitude,
                },
            },
            param
        );
}

/// <summary>
/// Adds no fields, as the request carries no values; it ties the callbacks to the response type.
/// </summary>
public class MapNetworkUpdateHexQuestParam : MapRequestParam<MapUpdateHexQuestResponse>;

public static class MapNetworkUpdateHexQuest
{
    public static void Request(MapNetworkUpdateHexQuestParam param) =>
        MapRequest.Send(new MapUpdateHexQuestApi(), param);
}

public class MapNetworkLetterSettingListParam : MapRequestParam<LetterLetterSettingListResponse>
{
    public bool IsPost;
}

public static class MapNetworkLetterSettingList
{
    public static void Request(MapNetworkLetterSettingListParam param) =>
        MapRequest.Send(new LetterLetterSettingListApi { Param = { IsPost = param.IsPost } }, param);
}

public class MapNetworkGetRadioDataParam : MapRequestParam<MapGetRadioDataResponse>;

public static class MapNetworkGetRadioData
{
    public static void Request(MapNetworkGetRadioDataParam param) => MapRequest.Send(new MapGetRadioDataApi(), param);
}

public class MapNetworkRadioChangeControlParam : MapRequestParam<RadioChangeControlResponse>
{
    /// <summary>
    /// False unless set, so a param left as created sends IsPlay as false.
    /// </summary>
    public bool IsPlay;
}

public static class MapNetworkRadioChangeControl
{
    public static void Request(MapNetworkRadioChangeControlParam param) =>
        MapRequest.Send(new RadioChangeControlApi { Param = { IsPlay = param.IsPlay } }, param);
}

/*
 * Defines the calls that set a destination, move the robot by transport or by jump, and report
 * visits to cities and stations. For a trip by transport, MapTransportationApi first gives the
 * departure and its possible destinations, and MapMoveApi then names one of each by id and type.
 * The two jumps need less: one sends the user's own position, the other just a reason. Visits
 * answer with the quests they cleared.
 */
using Quorix.Net;

namespace Brevant.Net;

public class MapSetDestinationApi()
    : Api<MapSetDestinationRequest, MapSetDestinationResponse>(ApiMethod.Post, "/api/map/set-destination"),
        IApiRuravazoRetryable;

[Serializable]
public class MapSetDestinationRequest
{
    public double Latitude;
    public double Longitude;
    public int? DestinationQuestId;
}

[Serializable]
public class MapSetDestinationResponse : ResponseBase
{
    /// <summary>
    /// Read together with Id, since the same number may occur in more than one source.
    /// </summary>
    public LocationSourceType LocationSourceType;
    public int Id;
}

public class MapMoveApi()
    : Api<MapMoveRequest, MapMoveResponse>(ApiMethod.Post, "/api/map/move"),
        IApiRuravazoRetryable;

[Serializable]
public class MapMoveRequest
{
    /// <summary>
    /// Each end of the trip is an id with a TransportationType beside it, so set both halves; a
    /// forgotten type silently stays at the enum's zero value.
    /// </summary>
    public int DepartureTransportationId;
    public TransportationType DepartureTransportationType;
    public int DestinationTransportationId;
    public TransportationType DestinationTransportationType;
    public MiniMapIconType DestinationMiniMapIconType;
    public int? DestinationQuestId;
}

[Serializable]
public class MapMoveResponse : ResponseBase;

public class MapMovePresentLocationApi()
    : Api<MapMovePresentLocationRequest, MapMovePresentLocationResponse>(
        ApiMethod.Post,
        "/api/map/move-present-location"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class MapMovePresentLocationRequest
{
    public double UserLatitude;
    public double UserLongitude;
    public bool ShouldResetEpisodes;
    public MiniMapIconType DestinationMiniMapIconType;
    public int? DestinationQuestId;
}

[Serializable]
public class MapMovePresentLocationResponse : ResponseBase;

public class MapMoveToNearestCityApi()
    : Api<MapMoveToNearestCityRequest, MapMoveToNearestCityResponse>(ApiMethod.Post, "/api/map/move-to-nearest-city"),
        IApiRuravazoRetryable;

[Serializable]
public class MapMoveToNearestCityRequest
{
    /// <summary>
    /// The only thing sent: the request holds no position, and the response has no field for the
    /// city that was chosen.
    /// </summary>
    public InoperableReasonType InoperableReasonType;
}

[Serializable]
public class MapMoveToNearestCityResponse : ResponseBase;

public class MapTransportationApi()
    : Api<MapTransportationRequest, MapTransportationResponse>(ApiMethod.Get, "/api/map/transportation"),
        IApiRuravazoRetryable;

/// <summary>
/// Inherits the movement report, so asking for destinations also tells where the robot stands and
/// how it came there.
/// </summary>
[Serializable]
public class MapTransportationRequest : MovementReportRequest
{
    public int TransportationId;
    public TransportationType TransportationType;
}

[Serializable]
public class MapTransportationResponse : ResponseBase
{
    public Transportation Departure;
    public Transportation[] Destinations;
}

public class MapVisitCityApi()
    : Api<MapVisitCityRequest, MapVisitCityResponse>(ApiMethod.Post, "/api/map/visit-city"),
        IApiRuravazoRetryable;

[Serializable]
public class MapVisitCityRequest : MovementReportRequest
{
    public int CityId;
}

[Serializable]
public class MapVisitCityResponse : ResponseBase
{
    public Quest[] ClearedQuests;
}

public class MapVisitStationApi()
    : Api<MapVisitStationRequest, MapVisitStationResponse>(ApiMethod.Post, "/api/map/visit-station"),
        IApiRuravazoRetryable;

[Serializable]
public class MapVisitStationRequest : MovementReportRequest
{
    /// <summary>
    /// As in the city visit, the field is a CityId; the request has no separate station id.
    /// </summary>
    public int CityId;
}

[Serializable]
public class MapVisitStationResponse : ResponseBase
{
    public Quest[] ClearedQuests;
}

/// <summary>
/// Numbering starts at 1, so a request whose reason was never set carries 0, which is neither
/// member.
/// </summary>
public enum InoperableReasonType
{
    Sunk = 1,
    Distress = 2,
}

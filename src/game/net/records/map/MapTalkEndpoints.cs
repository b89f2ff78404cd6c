/*
 * Defines the calls for the robot's talk on the map, for the radio and for signboards. Talk is
 * fetched and updated by two separate calls that share MapGeneralTalkType as their key. The talk
 * and radio responses declare no fields, so a caller gets nothing from them beyond what
 * ResponseBase offers. Showing a signboard is the one call here with a content of its own: text,
 * an asset and whatever the sign reveals on the map.
 */
using Quorix.Net;

namespace Brevant.Net;

public class MapGetMapGeneralTalkApi()
    : Api<MapGetMapGeneralTalkRequest, MapGetMapGeneralTalkResponse>(ApiMethod.Post, "/api/map/get-map-general-talk"),
        IApiRuravazoRetryable;

[Serializable]
public class MapGetMapGeneralTalkRequest
{
    public MapGeneralTalkType MapGeneralTalkType;

    /// <summary>The post box at which the robot stands, for talk about it.</summary>
    public int PostId;
}

[Serializable]
public class MapGetMapGeneralTalkResponse : ResponseBase;

public class MapUpdateMapGeneralTalkApi()
    : Api<MapUpdateMapGeneralTalkRequest, MapUpdateMapGeneralTalkResponse>(
        ApiMethod.Post,
        "/api/map/update-map-general-talk"
    ),
        IApiRuravazoRetryable;

[Serializable]
public class MapUpdateMapGeneralTalkRequest
{
    /// <summary>
    /// The type alone names the talk to update; unlike the fetching request, this one has no
    /// PostId.
    /// </summary>
    public MapGeneralTalkType MapGeneralTalkType;
}

[Serializable]
public class MapUpdateMapGeneralTalkResponse : ResponseBase;

public class MapGetRadioDataApi()
    : Api<MapGetRadioDataRequest, MapGetRadioDataResponse>(ApiMethod.Post, "/api/map/get-radio-data"),
        IApiRuravazoRetryable;

[Serializable]
public class MapGetRadioDataRequest;

[Serializable]
public class MapGetRadioDataResponse : ResponseBase;

public class RadioChangeControlApi()
    : Api<RadioChangeControlRequest, RadioChangeControlResponse>(ApiMethod.Post, "/api/radio/change-control"),
        IApiRuravazoRetryable;

[Serializable]
public class RadioChangeControlRequest
{
    /// <summary>
    /// One call serves both directions, true for play and false for not playing. A request built
    /// without setting it carries false.
    /// </summary>
    public bool IsPlay;
}

[Serializable]
public class RadioChangeControlResponse : ResponseBase;

public class SignboardShowApi()
    : Api<SignboardShowRequest, SignboardShowResponse>(ApiMethod.Post, "/api/signboard/show"),
        IApiRuravazoRetryable;

[Serializable]
public class SignboardShowRequest
{
    public int SignboardId;
    public double Latitude;
    public double Longitude;
}

[Serializable]
public class SignboardShowResponse : ResponseBase
{
    public SignboardType Type;
    public string Text;
    public string AssetPath;
    /// <summary>
    /// This and the arrays after it stay null when the response leaves them out, so check each
    /// before looping over it or merging it into what the map already holds.
    /// </summary>
    public NamedAreaCommon[] NamedAreas;
    public SpawnLocation[] SpawnLocations;
    public Treasure[] Treasures;
    public Quest[] OpenedQuests;
    public QuestLocation[] OpenQuestLocations;

    /// <summary>Signs to which this one leads.</summary>
    public Signboard[] Signboards;
}

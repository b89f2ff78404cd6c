/*
 * Sends the start, end, escape and expiry of battles to the server, for ordinary and for
 * nationwide enemies. Each call has a parameter class, whose base names the response type, and a
 * static class whose Request copies the fields into an API object and passes it with the
 * parameters to MapRequest.Send. No state is kept here, so the caller has to carry the UniqueId
 * from one call to the next.
 */
using Brevant.Net;

// Battles in the open.

public class MapNetworkBattleStartParam : MapReportParam<BattleStartResponse>
{
    public FieldEnvironmentType EnvironmentType;
    public double Altitude;
    public string UniqueId;
    public BattleStartLog BattleStartLog;
}

/// <summary>
/// The start of an ordinary battle reports the player's position and movements along with the
/// battle; LatLng, Depth, UserMovements and PassedPositions are inherited by the parameter class.
/// </summary>
public static class MapNetworkBattleStart
{
    public static void Request(MapNetworkBattleStartParam param)
    {
        // Runs before the request is built, so whatever it changes in param is already in the
        // UserMovements and PassedPositions read below.
        MapRequest.ForgetPassed(param);
        MapRequest.Send(
            new BattleStartApi
            {
                Param =
                {
                    Latitude = param.LatLng.Lat,
                    Longitude = param.LatLng.Lng,
                    Altitude = param.Altitude,
                    Depth = param.Depth,
                    UserMovements = param.UserMovements,
                    PassedPositions = param.PassedPositions,
                    UniqueId = param.UniqueId,
                    FieldEnvironmentType = param.EnvironmentType,
                    Log = param.BattleStartLog,
                },
            },
            param
        );
    }
}

public class MapNetworkBattleEndParam : MapRequestParam<BattleEndResponse>
{
    public string UniqueId;
    /// <summary>
    /// Sent in the API field Yboiveth; the nationwide end uses a field named BattleBonuses instead.
    /// </summary>
    public BattleBonus[] BattleBonuses;
    public BattleEndLog BattleEndLog;
}

public static class MapNetworkBattleEnd
{
    public static void Request(MapNetworkBattleEndParam param) =>
        MapRequest.Send(
            new BattleEndApi
            {
                Param =
                {
                    UniqueId = param.UniqueId,
                    Yboiveth = param.BattleBonuses,
                    Log = param.BattleEndLog,
                },
            },
            param
        );
}

/// <summary>
/// Carries a BattleEndLog like a regular end, but no bonuses.
/// </summary>
public class MapNetworkBattleEscapeParam : MapRequestParam<BattleEscapeResponse>
{
    public string UniqueId;
    public BattleEndLog BattleEndLog;
}

public static class MapNetworkBattleEscape
{
    public static void Request(MapNetworkBattleEscapeParam param) =>
        MapRequest.Send(new BattleEscapeApi { Param = { UniqueId = param.UniqueId, Log = param.BattleEndLog } }, param);
}

/// <summary>
/// Same fields as an escape; only the API called and the response differ.
/// </summary>
public class MapNetworkBattleExpireParam : MapRequestParam<BattleExpireResponse>
{
    public string UniqueId;
    public BattleEndLog BattleEndLog;
}

public static class MapNetworkBattleExpire
{
    public static void Request(MapNetworkBattleExpireParam param) =>
        MapRequest.Send(new BattleExpireApi { Param = { UniqueId = param.UniqueId, Log = param.BattleEndLog } }, param);
}

/// <summary>
/// This start names the enemy by two numbers and has no UniqueId, though the end, escape and expiry
/// below need one.
/// </summary>
public class MapNetworkNationalWideEnemyBattleStartParam : MapRequestParam<NationalwideEnemyBattleStartResponse>
{
    public int LiveID;
    /// <summary>
    /// Goes out as NationalwideEnemyId, despite its name here.
    /// </summary>
    public int AreaMeshID;
}

public static class MapNetworkNationalWideEnemyBattleStart
{
    public static void Request(MapNetworkNationalWideEnemyBattleStartParam param) =>
        MapRequest.Send(
            new NationalwideEnemyBattleStartApi
            {
                Param = { LiveId = param.LiveID, NationalwideEnemyId = param.AreaMeshID },
            },
            param
        );
}

/// <summary>
/// Unlike the end of an ordinary battle, this one sends no log.
/// </summary>
public class MapNetworkNationalwideEnemyBattleEndParam : MapRequestParam<NationalwideEnemyBattleEndResponse>
{
    public string UniqueId;
    public BattleBonus[] BattleBonuses;
}

public static class MapNetworkNationalwideEnemyBattleEnd
{
    public static void Request(MapNetworkNationalwideEnemyBattleEndParam param) =>
        MapRequest.Send(
            new NationalwideEnemyBattleEndApi
            {
                Param = { UniqueId = param.UniqueId, BattleBonuses = param.BattleBonuses },
            },
            param
        );
}

/// <summary>
/// The UniqueId is enough here: neither bonuses nor a log are sent.
/// </summary>
public class MapNetworkNationalwideEnemyBattleEscapeParam : MapRequestParam<NationalwideEnemyBattleEscapeResponse>
{
    public string UniqueId;
}

public static class MapNetworkNationalwideEnemyBattleEscape
{
    public static void Request(MapNetworkNationalwideEnemyBattleEscapeParam param) =>
        MapRequest.Send(new NationalwideEnemyBattleEscapeApi { Param = { UniqueId = param.UniqueId } }, param);
}

public class MapNetworkNationalwideEnemyBattleExpireParam : MapRequestParam<NationalwideEnemyBattleExpireResponse>
{
    public string UniqueId;
}

/// <summary>
/// Differs from the escape above only in the API it calls and the response type.
/// </summary>
public static class MapNetworkNationalwideEnemyBattleExpire
{
    public static void Request(MapNetworkNationalwideEnemyBattleExpireParam param) =>
        MapRequest.Send(new NationalwideEnemyBattleExpireApi { Param = { UniqueId = param.UniqueId } }, param);
}

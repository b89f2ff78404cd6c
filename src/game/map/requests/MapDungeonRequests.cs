/*
 * Sends the server requests for named areas: entering and leaving, opening treasure boxes, and the
 * battles inside, including the bosses of time-limited areas. As a rule a parameter class holds
 * the input and fixes the response type, and a static Request copies it into an API object for
 * MapRequest. Entering and leaving have two overloads each, one for permanent and one for
 * time-limited areas, and the type of the parameters picks between them. Nothing is stored here,
 * so ids have to be supplied anew for each call.
 */
using Brevant.Net;

// Named areas, what lies in them, and their battles.

public class MapNetworkDungeonEnterParam : MapReportParam<NamedAreaEnterResponse>
{
    /// <summary>
    /// Its NamedArea must be set, since Request reads the id from it.
    /// </summary>
    public NamedAreaCommon Data;
}

public static class MapNetworkDungeonEnter
{
    /// <summary>
    /// Goes through SendReport rather than Send; the parameters derive from MapReportParam, unlike
    /// those of the time-limited overload.
    /// </summary>
    public static void Request(MapNetworkDungeonEnterParam param) =>
        MapRequest.SendReport(new NamedAreaEnterApi { Param = { NamedAreaId = param.Data.NamedArea.Id } }, param);

    /// <summary>
    /// A time-limited area is identified by two numbers together, its location id and its LiveId.
    /// </summary>
    public static void Request(MapNetworkLimitedDungeonEnterParam param) =>
        MapRequest.Send(
            new TimeLimitedNamedAreaEnterApi
            {
                Param =
                {
                    TimeLimitedNamedAreaLocationId = param.Data.TimeLimitedNamedArea.TimeLimitedNamedAreaLocationId,
                    LiveId = param.Data.TimeLimitedNamedArea.LiveId,
                },
            },
            param
        );
}

public class MapNetworkLimitedDungeonEnterParam : MapRequestParam<TimeLimitedNamedAreaEnterResponse>
{
    /// <summary>
    /// Here TimeLimitedNamedArea must be set; Request reads both ids from it and would throw on
    /// null.
    /// </summary>
    public NamedAreaCommon Data;
}

public class MapNetworkDungeonEscapeParam : MapRequestParam<NamedAreaExitResponse>
{
    /// <summary>
    /// Sent as NamedAreaId, so it has to be the same kind of id that entering takes from
    /// NamedArea.Id.
    /// </summary>
    public int DungeonId;
}

public static class MapNetworkDungeonEscape
{
    public static void Request(MapNetworkDungeonEscapeParam param) =>
        MapRequest.Send(new NamedAreaExitApi { Param = { NamedAreaId = param.DungeonId } }, param);

    /// <summary>
    /// Takes both ids directly, so the caller needs no NamedAreaCommon to leave, as it does to
    /// enter.
    /// </summary>
    public static void Request(MapNetworkLimitedDungeonEscapeParam param) =>
        MapRequest.Send(
            new TimeLimitedNamedAreaExitApi
            {
                Param =
                {
                    TimeLimitedNamedAreaLocationId = param.TimeLimitedNamedAreaLocationId,
                    LiveId = param.LiveID,
                },
            },
            param
        );
}

public class MapNetworkLimitedDungeonEscapeParam : MapRequestParam<TimeLimitedNamedAreaExitResponse>
{
    /// <summary>
    /// Both are needed to name the area, and both are plain integers: mixing them up would still
    /// compile.
    /// </summary>
    public int LiveID,
        TimeLimitedNamedAreaLocationId;
}

public class NamedAreaNetworkOpenTreasureBoxParam : MapRequestParam<NamedAreaOpenTreasureResponse>
{
    public string UniqueID;
    public int NamedAreaId;
    /// <summary>
    /// User consumable item ids as strings. Empty unless the caller sets it, so a box can be opened
    /// without naming any item.
    /// </summary>
    public string[] RemoveUserConsumableItemIds = [];
    /// <summary>
    /// A second, separate list with numeric ids, also empty by default. The two go into different
    /// API fields and aren't interchangeable.
    /// </summary>
    public long[] AbandonConsumableItemIds = [];
}

/// <summary>Opens a treasure box in a dungeon.</summary>
public static class NamedAreaNetworkOpenTreasureBox
{
    public static void Request(NamedAreaNetworkOpenTreasureBoxParam param) =>
        MapRequest.Send(
            new NamedAreaOpenTreasureApi
            {
                Param =
                {
                    UniqueId = param.UniqueID,
                    NamedAreaId = param.NamedAreaId,
                    RemoveUserConsumableItemIds = param.RemoveUserConsumableItemIds,
                    AbandonConsumableItemIds = param.AbandonConsumableItemIds,
                },
            },
            param
        );
}

/// <summary>
/// Needs less than a battle in the open: no position, altitude or movements are sent, just the id
/// and the log.
/// </summary>
public class MapNetworkDungeonBattleStartParam : MapRequestParam<NamedAreaBattleStartResponse>
{
    public string UniqueID;
    public BattleStartLog BattleStartLog;
}

public static class MapNetworkDungeonBattleStart
{
    public static void Request(MapNetworkDungeonBattleStartParam param) =>
        MapRequest.Send(
            new NamedAreaBattleStartApi { Param = { UniqueId = param.UniqueID, Log = param.BattleStartLog } },
            param
        );
}

public class MapNetworkDungeonBattleEndParam : MapRequestParam<NamedAreaBattleEndResponse>
{
    public string UniqueId;
    /// <summary>
    /// Travels in the API field Yboiveth, as for battles in the open.
    /// </summary>
    public BattleBonus[] BattleBonuses;
    public BattleEndLog BattleEndLog;
}

public static class MapNetworkDungeonBattleEnd
{
    public static void Request(MapNetworkDungeonBattleEndParam param) =>
        MapRequest.Send(
            new NamedAreaBattleEndApi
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
/// An escape reports its log but no bonuses, so those can be passed only with a regular end.
/// </summary>
public class MapNetworkDungeonBattleEscapeParam : MapRequestParam<NamedAreaBattleEscapeResponse>
{
    public string UniqueId;
    public BattleEndLog BattleEndLog;
}

public static class MapNetworkDungeonBattleEscape
{
    public static void Request(MapNetworkDungeonBattleEscapeParam param) =>
        MapRequest.Send(
            new NamedAreaBattleEscapeApi { Param = { UniqueId = param.UniqueId, Log = param.BattleEndLog } },
            param
        );
}

public class MapNetworkDungeonBattleExpireParam : MapRequestParam<NamedAreaBattleExpireResponse>
{
    public string UniqueId;
    public BattleEndLog BattleEndLog;
}

/// <summary>
/// Takes the same two values as the escape and differs in the API and the response type. Choose by
/// how the battle ended, as the compiler can't tell from the values.
/// </summary>
public static class MapNetworkDungeonBattleExpire
{
    public static void Request(MapNetworkDungeonBattleExpireParam param) =>
        MapRequest.Send(
            new NamedAreaBattleExpireApi { Param = { UniqueId = param.UniqueId, Log = param.BattleEndLog } },
            param
        );
}

/// <summary>
/// A boss is addressed by area and Index instead of a UniqueId, which this start doesn't take.
/// </summary>
public class MapNetworkTimeLimitedNamedAreaBossBattleStartParam
    : MapRequestParam<TimeLimitedNamedAreaBossBattleStartResponse>
{
    /// <summary>
    /// Passed on unchanged and unchecked, so the caller has to supply a valid value.
    /// </summary>
    public int Index;
    public int LiveId;
    public int TimeLimitedNamedAreaLocationId;
    public BattleStartLog BattleStartLog;
}

public static class MapNetworkTimeLimitedNamedAreaBossBattleStart
{
    public static void Request(MapNetworkTimeLimitedNamedAreaBossBattleStartParam param) =>
        MapRequest.Send(
            new TimeLimitedNamedAreaBossBattleStartApi
            {
                Param =
                {
                    Index = param.Index,
                    LiveId = param.LiveId,
                    TimeLimitedNamedAreaLocationId = param.TimeLimitedNamedAreaLocationId,
                    Log = param.BattleStartLog,
                },
            },
            param
        );
}

/// <summary>
/// Names the area again with LiveId and location id, in addition to the UniqueId of the battle.
/// </summary>
public class MapNetworkLimitedNamedAreaBossBattleEndParam : MapRequestParam<TimeLimitedNamedAreaBossBattleEndResponse>
{
    public string UniqueId;
    public int LiveId;
    public int TimeLimitedNamedAreaLocationId;
    public BattleBonus[] BattleBonuses;
    public BattleEndLog BattleEndLog;
}

public static class MapNetworkLimitedNamedAreaBossBattleEnd
{
    /// <summary>
    /// All five values are copied as they are; the bonuses again land in Yboiveth.
    /// </summary>
    public static void Request(MapNetworkLimitedNamedAreaBossBattleEndParam param) =>
        MapRequest.Send(
            new TimeLimitedNamedAreaBossBattleEndApi
            {
                Param =
                {
                    UniqueId = param.UniqueId,
                    LiveId = param.LiveId,
                    TimeLimitedNamedAreaLocationId = param.TimeLimitedNamedAreaLocationId,
                    Yboiveth = param.BattleBonuses,
                    Log = param.BattleEndLog,
                },
            },
            param
        );
}

/// <summary>
/// Unlike an escape from an ordinary dungeon battle, this one takes no log, and the area isn't
/// repeated either.
/// </summary>
public class MapNetworkLimitedNamedAreaBossBattleEscapeParam
    : MapRequestParam<TimeLimitedNamedAreaBossBattleEscapeResponse>
{
    public string UniqueId;
}

public static class MapNetworkLimitedNamedAreaBossBattleEscape
{
    public static void Request(MapNetworkLimitedNamedAreaBossBattleEscapeParam param) =>
        MapRequest.Send(new TimeLimitedNamedAreaBossBattleEscapeApi { Param = { UniqueId = param.UniqueId } }, param);
}

public class MapNetworkLimitedNamedAreaBossBattleExpireParam
    : MapRequestParam<TimeLimitedNamedAreaBossBattleExpireResponse>
{
    public string UniqueId;
}

/// <summary>
/// Like the boss escape it sends the UniqueId alone, but to the expiry API and with a response type
/// of its own.
/// </summary>
public static class MapNetworkLimitedNamedAreaBossBattleExpire
{
    public static void Request(MapNetworkLimitedNamedAreaBossBattleExpireParam param) =>
        MapRequest.Send(new TimeLimitedNamedAreaBossBattleExpireApi { Param = { UniqueId = param.UniqueId } }, param);
}

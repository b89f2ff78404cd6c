/*
 * Wraps the server calls for entering a facility, buying in its shop and playing its casino and
 * race games. The caller fills a param object with values and callbacks and hands it to the
 * matching static Request, which copies the values into a new Api object. MapRequest.Send then
 * sends that and runs the callbacks when the answer comes. All of these calls keep Send's default,
 * so input is blocked while they wait, and none of them reports the robot's position.
 */
using Brevant.Net;

// Shops and games of the facilities.

public class MapNetworkFacilityEnterParam : MapRequestParam<FacilityEnterResponse>
{
    public int FacilityId;
}

public static class MapNetworkFacilityEnter
{
    /// <summary>
    /// `Param = { ... }` without `new` sets fields on the Param object that the Api already holds;
    /// it doesn't replace that object.
    /// </summary>
    public static void Request(MapNetworkFacilityEnterParam param) =>
        MapRequest.Send(new FacilityEnterApi { Param = { FacilityId = param.FacilityId } }, param);
}

public class MapNetworkFacilityListShopItemsParam : MapRequestParam<FacilityListShopItemsResponse>
{
    public int FacilityId;
}

public static class MapNetworkFacilityListShopItems
{
    public static void Request(MapNetworkFacilityListShopItemsParam param) =>
        MapRequest.Send(new FacilityListShopItemsApi { Param = { FacilityId = param.FacilityId } }, param);
}

public class MapNetworkFacilityBuyShopItemParam : MapRequestParam<FacilityBuyShopItemResponse>
{
    public int MapShopItemID;
    public int Amount;
}

public static class MapNetworkFacilityBuyShopItem
{
    /// <summary>
    /// Keep Amount within 0 to 65535 and MapShopItemID at 0 or above, because the casts don't
    /// preserve other numbers: in C#'s default unchecked mode an Amount of 65537 goes out as 1.
    /// </summary>
    public static void Request(MapNetworkFacilityBuyShopItemParam param) =>
        MapRequest.Send(
            new FacilityBuyShopItemApi
            {
                Param = { MapShopItemId = (uint)param.MapShopItemID, Amount = (ushort)param.Amount },
            },
            param
        );
}

/// <summary>
/// Has no fields of its own, as the request carries no values, but still fixes which response
/// OnSuccess receives.
/// </summary>
public class MapNetworkMiniGameCasinoTopParam : MapRequestParam<CasinoRouletteTopResponse>;

public static class MapNetworkMiniGameCasinoTop
{
    public static void Request(MapNetworkMiniGameCasinoTopParam param) =>
        MapRequest.Send(new CasinoRouletteTopApi(), param);
}

public class MapNetworkMiniGameCasinoStartParam : MapRequestParam<CasinoRouletteStartResponse>
{
    /// <summary>
    /// Null until the caller sets it, and passed on as it is.
    /// </summary>
    public CasinoRouletteBet[] Bets;
}

public static class MapNetworkMiniGameCasinoStart
{
    public static void Request(MapNetworkMiniGameCasinoStartParam param) =>
        MapRequest.Send(new CasinoRouletteStartApi { Param = { Bets = param.Bets } }, param);
}

public class MapNetworkMiniGameRaceTopParam : MapRequestParam<GameCenterRaceTopResponse>
{
    public int NamedAreaId;
}

public static class MapNetworkMiniGameRaceTop
{
    public static void Request(MapNetworkMiniGameRaceTopParam param) =>
        MapRequest.Send(new GameCenterRaceTopApi { Param = { NamedAreaId = param.NamedAreaId } }, param);
}

public class MapNetworkMiniGameRaceStartParam : MapRequestParam<GameCenterRaceStartResponse>
{
    public int NamedAreaId;
}

public static class MapNetworkMiniGameRaceStart
{
    public static void Request(MapNetworkMiniGameRaceStartParam param) =>
        MapRequest.Send(new GameCenterRaceStartApi { Param = { NamedAreaId = param.NamedAreaId } }, param);
}

public class MapNetworkMiniGameRaceEndParam : MapRequestParam<GameCenterRaceEndResponse>
{
    public int NamedAreaId;
    public int Score;
}

public static class MapNetworkMiniGameRaceEnd
{
    public static void Request(MapNetworkMiniGameRaceEndParam param) =>
        MapRequest.Send(
            new GameCenterRaceEndApi { Param = { NamedAreaId = param.NamedAreaId, Score = param.Score } },
            param
        );
}

public class MapNetworkMiniGameRaceCompleteParam : MapRequestParam<GameCenterRaceCompleteResponse>
{
    public int NamedAreaId;
    public int Score;
}

public static class MapNetworkMiniGameRaceComplete
{
    /// <summary>
    /// Sends the same pair of values as MapNetworkMiniGameRaceEnd; the two differ in the Api, and
    /// so in the response that the callbacks get.
    /// </summary>
    public static void Request(MapNetworkMiniGameRaceCompleteParam param) =>
        MapRequest.Send(
            new GameCenterRaceCompleteApi { Param = { NamedAreaId = param.NamedAreaId, Score = param.Score } },
            param
        );
}

/*
 * Pairs the gold the caller wants to spend with the total held now and sends both through
 * MapRequest.Send, with input blocked until the answer.
 */
using Brevant;
using Brevant.Net;

public class MapNetworkRecoverFullyParam : MapRequestParam<MapRecoverFullyResponse>
{
    public int UseGoldAmount;
}

/// <summary>The request that refills the stamina for gold.</summary>
public static class MapNetworkRecoverFully
{
    /// <summary>
    /// The total is read at the moment of the call, so it is the count before this spend; the
    /// caller supplies just the amount to use.
    /// </summary>
    public static void Request(MapNetworkRecoverFullyParam param) =>
        MapRequest.Send(
            new MapRecoverFullyApi
            {
                Param =
                {
                    BeforeGoldAmount = UserManager.I.GetCurrentTotalGoldCount(),
                    UseGoldAmount = param.UseGoldAmount,
                },
            },
            param
        );
}

using Brevant;
using Brevant.Net;

public class MapNetworkRecoverFullyParam : MapRequestParam<MapRecoverFullyResponse>
{
    public int UseGoldAmount;
}

/// Stamina for gold. When server and device disagree about the gold, the device asks anew for all that the user has.
public static class MapNetworkRecoverFully
{
    public static void Request(MapNetworkRecoverFullyParam param)
    {
        var request = new MapRecoverFullyApi
        {
            Param =
            {
                BeforeGoldAmount = UserManager.I.GetCurrentTotalGoldCount(),
                UseGoldAmount = param.UseGoldAmount,
            },
        }.ToApiContext();
        request.OnSuccess += param.OnSuccess;
        request.OnContinuableError += error =>
        {
            if (error.Type == (int)ErrorType.UnmatchBalance)
                DeviceSyncManager.I.Run(DeviceSyncManager.I.RequestSync());
        };
        request.Send();
    }
}

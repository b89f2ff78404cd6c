using Brevant.Net;

/// <summary>What a full battery costs in gold. The client shows it and the server reckons it again.</summary>
public static class ChargePrice
{
    /// <summary>The price on the way. A full battery costs nothing, an empty one gold more than the setting says.</summary>
    public static int OnTheWay(Stamina stamina, ClientMapSetting setting)
    {
        var gold = setting.RecoverySpotGoldAmount;
        var missing = stamina.Limit - stamina.Amount;
        var perGold = gold > 0 ? stamina.Limit / gold : 0;
        return missing < 1 || perGold < 1 ? 0 : missing / perGold + 1;
    }

    /// <summary>The price in the tent. Every begun share of the rest costs one.</summary>
    public static int InTent(int minutesLeft, ClientMapSetting setting)
    {
        if (setting.RecoverySpotGoldAmount == 0)
            return 0;
        var minutesForOne = setting.StaminaDowntimeMinutes / setting.RecoverySpotGoldAmount;
        return Math.Min((minutesForOne == 0 ? 0 : minutesLeft / minutesForOne) + 1, setting.RecoverySpotGoldAmount);
    }
}

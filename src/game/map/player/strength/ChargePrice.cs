using Brevant.Net;

/// <summary>The price of a full battery in gold. The client shows it, and the server calculates it again.</summary>
public static class ChargePrice
{
    /// <summary>The price during the walk. It is 0 for a full battery; for an empty one it is one gold more than the setting.</summary>
    public static int OnTheWay(Stamina stamina, ClientMapSetting setting)
    {
        var gold = setting.RecoverySpotGoldAmount;
        var missing = stamina.Limit - stamina.Amount;
        var perGold = gold > 0 ? stamina.Limit / gold : 0;
        return missing < 1 || perGold < 1 ? 0 : missing / perGold + 1;
    }

    /// <summary>The price in the tent: one gold for each started share of the rest.</summary>
    public static int InTent(int minutesLeft, ClientMapSetting setting)
    {
        if (setting.RecoverySpotGoldAmount == 0)
            return 0;
        var minutesForOne = setting.StaminaDowntimeMinutes / setting.RecoverySpotGoldAmount;
        return Math.Min((minutesForOne == 0 ? 0 : minutesLeft / minutesForOne) + 1, setting.RecoverySpotGoldAmount);
    }
}

/*
 * Turns a rescue fee or a fare into prices by currency. Both `Of` overloads go through `List`,
 * which returns coins, green, red and blue in that order and keeps currencies that cost 0.
 */
using Brevant;
using Brevant.Net;

/// <summary>What something in the town costs in one currency.</summary>
public record MapPrice(int ItemId, int Amount)
{
    /// <summary>
    /// Looked up on each read, so it follows what the player spends.
    /// </summary>
    public int Held => UserManager.I.GetItemAmount(ItemId);

    public static MapPrice[] Of(RescueFee fee) =>
        List(fee.RequiredCoin, fee.RequiredGreenSpark, fee.RequiredRedSpark, fee.RequiredBlueSpark);

    public static MapPrice[] Of(Transportation trip) =>
        List(trip.Fare, trip.RequiredGreenSpark, trip.RequiredRedSpark, trip.RequiredBlueSpark);

    static MapPrice[] List(int coins, int green, int red, int blue) =>
        [
            new(CommonItem.COIN_ITEM_ID, coins),
            new(CommonItem.GREENSPARK_ITEM_ID, green),
            new(CommonItem.REDSPARK_ITEM_ID, red),
            new(CommonItem.BLUESPARK_ITEM_ID, blue),
        ];
}

using Brevant;
using Brevant.Net;

/// <summary>What something in the town costs in one currency.</summary>
public record MapPrice(int ItemId, int Amount)
{
    public int Held => UserManager.I.GetItemAmount(ItemId);

    public static IEnumerable<MapPrice> Of(RescueFee fee) =>
        List(fee.RequiredCoin, fee.RequiredGreenSpark, fee.RequiredRedSpark, fee.RequiredBlueSpark);

    /// <summary>A free trip has one price: 0 coins.</summary>
    public static IEnumerable<MapPrice> Of(Transportation trip) =>
        List(trip.Fare, trip.RequiredGreenSpark, trip.RequiredRedSpark, trip.RequiredBlueSpark)
            .DefaultIfEmpty(new(CommonItem.COIN_ITEM_ID, 0));

    /// <summary>Leaves out the currencies that cost nothing.</summary>
    static IEnumerable<MapPrice> List(int coins, int green, int red, int blue) =>
        new MapPrice[]
        {
            new(CommonItem.COIN_ITEM_ID, coins),
            new(CommonItem.GREENSPARK_ITEM_ID, green),
            new(CommonItem.REDSPARK_ITEM_ID, red),
            new(CommonItem.BLUESPARK_ITEM_ID, blue),
        }.Where(price => price.Amount > 0);
}

public class MapUIQuickChargeController
{
    public enum Event
    {
        QuickCharge = 0,
        MapEnergyQuickChargeItemStart = 1,
        RecoverByJem = 2,
    }
}

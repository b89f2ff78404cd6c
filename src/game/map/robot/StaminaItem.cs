using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// What the player carries to charge the robot.
public static class StaminaItem
{
    /// None when the bag holds nothing of that kind.
    public static UserConsumableItem? Next => UserManager.I.GetConsumableItem(ItemEffectType.StaminaRecovery);

    public static string NextName =>
        Next is { } item ? MasterDataManager.I.FindConsumableItem(item.ConsumableItemId)?.Name ?? "" : "";

    public static void Use(IDispatcher dispatcher, Action? onUsed) => Use(Next, dispatcher, onUsed);

    /// The server takes it, then it works. Nothing happens when there is none.
    public static void Use(UserConsumableItem? item, IDispatcher dispatcher, Action? onUsed)
    {
        if (item == null)
            return;
        dispatcher.Dispatch(
            MapPlayerManager.ReceiveEvent.RequestUseItem,
            new ItemUseConsumableParam
            {
                UserConsumableItemId = item.UserConsumableItemId,
                OnSuccess = _ =>
                {
                    dispatcher.Dispatch(MapStateMain.ItemEvent.UseStaminaRecoverItem, item);
                    onUsed?.Invoke();
                },
            }
        );
    }
}

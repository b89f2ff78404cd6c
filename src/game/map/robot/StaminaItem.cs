using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>What the player carries to charge the robot.</summary>
public static class StaminaItem
{
    const int NamesShown = 2;

    /// <summary>The names of items in the bag that charge the robot, without repetitions; empty if there are none.</summary>
    public static string Names =>
        string.Join(
            "、",
            UserManager
                .I.UserConsumeItemList!.Select(held => held.ConsumableItem)
                .Where(item => item?.ItemEffectType == (int)ItemEffectType.StaminaRecovery)
                .Select(item => item!.Name)
                .Distinct()
                .Take(NamesShown)
        );

    /// <summary>Uses an item once the server has taken it. Nothing happens when there is none.</summary>
    public static void Use(UserConsumableItem? item, IDispatcher dispatcher, Action? onUsed)
    {
        if (item is null)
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

/*
 * Answers a collected map item with an effect whose completion shows a toast, while the event, the
 * server request and the clearing of Strength follow at once without waiting for it.
 */
using Quorix.SimpleEvent;
using static MapPlayerManager;

/// <summary>Moves things that the robot has found into it.</summary>
sealed class MapPlayerPickUps(MapPlayerManager player, MapPlayerParam map) : MapPlayerAspect(player, map)
{
    const float ItemGetSeconds = 0.8f;

    [EventHandler(MapItem.Event.ItemGet)]
    void ItemGet(MapItem item)
    {
        var character = Chara;
        // The item must carry at least one entry. Only the first is dispatched, and the toast's
        // amount and kind come from it too.
        var found = item.Data.Items[0];
        MapObjectPickUp.Create(
            new()
            {
                Prefab = m_Map.Effects.ItemInhaled02,
                Effect = m_Map.Effects.ItemGet,
                Item = item.Object,
                Parent = m_Player.Transform,
                Position = item.Transform.Position,
                Source = character.BodyOffset!,
                IsPlayEffectAndSe = true,
                OnComplete = () =>
                    m_Player.Drops.CreateObjectToast(
                        item.Data.GetItem(0)?.Name ?? "",
                        (int)found.Amount,
                        UIMapObjectToast.KindOf((int)found.ItemId),
                        null
                    ),
            }
        );
        item.Stop();
        Dispatcher.Dispatch(Event.CollectMaterial, found);
        var request = new MapNetworkAcquireItemParam { UniqueId = item.Data.UniqueId };
        // The location data must be in the request before it is sent.
        request.Tell(m_Player.SendLocationData, Dispatcher);
        MapNetworkAcquireItem.Request(request);
        Strength.Clear();
        if (!character.IsMove)
            ReachForItem(character);
    }

    /// <summary>Plays the motion with which a standing robot picks something up. A running robot doesn't stop for it.</summary>
    static void ReachForItem(MapCharacter character)
    {
        // The motion is a flag: it goes on here and off 0.8 seconds later in the callback, so the
        // caller isn't held up.
        character.PlayItemGet(true);
        Tween.Call(ItemGetSeconds, () => character.PlayItemGet(false), character);
    }
}

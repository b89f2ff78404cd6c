/*
 * Levels the marker once above its element, then destroys it as soon as the element's record names
 * a player.
 */
using Quorix.Sync;

namespace Brevant.Realtime.FieldBattle;

/// <summary>Marks an item that fighters can pick up. The marker stays upright above it.</summary>
public sealed class FieldBattleElementMarker : Component
{
    Element? element;

    protected override void OnFirstFrame()
    {
        element = Object.GetInParents<Element>(inactiveToo: true);
        if (element is null)
            return;
        // Without a parent, local rotation and scale are those of the world. Setting them here and
        // then keeping the world place undoes what the parents had added.
        Object.SetParent(null, keepWorldPlace: false);
        Transform.LocalRotation = Quaternion.Identity;
        Transform.LocalScale = Vector3.One;
        Object.SetParent(element.Object, keepWorldPlace: true);
        Transform.LocalPosition = default;
    }

    protected override void OnFrame()
    {
        if (element.Exists() && element.SyncData is { } data && data.PlayerRealtimeIdentifier != Identifier.Empty)
            Object.Destroy();
    }
}

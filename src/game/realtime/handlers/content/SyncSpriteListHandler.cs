/*
 * Shares one picture through a record that it has in common with the object's other pictures.
 * Before a sync each handler writes the path into its own entry; on arrival it looks for that
 * entry and loads the sprite for the applier.
 */
using Brevant.Live;
using Quorix.Pelloma.Media;

namespace Brevant.Realtime;

/// <summary>Synchronises one sprite of an object, identified by the checksum of its path.</summary>
public sealed class SyncSpriteListHandler : SyncTrackHandlerBase<SyncSpriteListData>
{
    ISpriteApplier? m_spriteApplier;
    uint m_id;
    SyncSpriteListData? m_current;

    public void Bind(ISpriteApplier applier)
    {
        m_spriteApplier = applier;
        // Sender and receiver find the same entry only if the path from the applier's root to this
        // object is equal on both. `Bind` must therefore come before the first sync or record.
        m_id = CRC32.Compute(Utility.GetHierarchyPath(applier.Root.Object, Object));
    }

    protected override void OnBeforeSync()
    {
        if (m_spriteApplier is not { Path: not "" } applier)
            return;
        var list = applier.SyncSpriteList.SpriteList;
        // Reuses the entry, so the list holds one for each id however often it is synchronised.
        if (list.Find(one => one.ID == m_id) is not { } entry)
            list.Add(entry = new SpriteEventData { ID = m_id });
        entry.BundlePath = applier.Path;
        UpdateValue(applier.SyncSpriteList);
    }

    protected override void OnReceive(SyncSpriteListData data)
    {
        // A record that was handled already isn't loaded again.
        if (data == m_current)
            return;
        m_current = data;
        if (data.SpriteList?.Find(one => one.ID == m_id) is { } entry)
            ResourceManager
                .I.Load<Sprite>(entry.BundlePath)
                .AddOwner(this)
                .ObserveSuccess(sprite => m_spriteApplier?.Set(m_id, sprite));
    }
}

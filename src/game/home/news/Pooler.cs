/*
 * Keeps copies of a template so that they can be used again rather than created anew. The
 * constructor makes a first supply, `Get` lends an idle copy or adds one when none is left, and
 * `Pool` takes it back. Copies remain in `poolItems` while lent, which is how `Pool` recognises
 * its own.
 */
namespace Brevant;

/// <summary>Copies of one template, lent out and taken back.</summary>
public class Pooler
{
    public const int DEFAULT_POOL_COUNT = 10;

    record PoolItem(SceneObject Item)
    {
        /// <summary>
        /// True while the copy is idle, false while it is lent.
        /// </summary>
        public bool IsPool { get; set; } = true;
    }

    readonly Transform? poolRoot;
    readonly SceneObject instanceObject;
    readonly bool isChangeActive;
    readonly List<PoolItem> poolItems = [];

    /// <summary>Idle ones lie under `parent`, switched off unless `isChangeActive` is false.</summary>
    public Pooler(
        Transform? parent,
        SceneObject resource,
        int poolCount = DEFAULT_POOL_COUNT,
        bool isChangeActive = true
    )
    {
        poolRoot = parent;
        instanceObject = resource;
        this.isChangeActive = isChangeActive;
        for (var i = 0; i < poolCount; i++)
            AddPool();
    }

    public SceneObject Get(Transform? parent = null, Vector3? position = null)
    {
        // The starting count is no limit: with 2 copies, a third `Get` before any return makes a
        // third, which then stays in the pool.
        var item = poolItems.Find(item => item.IsPool) ?? AddPool();
        item.IsPool = false;
        // Without a parent the copy stays under the pool's root.
        if (parent is not null)
            item.Item.SetParent(parent.Object, true);
        if (position is not null)
            item.Item.Transform.LocalPosition = position.Value;
        if (isChangeActive)
            item.Item.ActiveSelf = true;
        return item.Item;
    }

    public T Get<T>(Transform? parent = null, Vector3? position = null)
        where T : Component => Get(parent, position).Get<T>()!;

    /// <summary>What isn't from this pool is left alone; giving back twice is harmless.</summary>
    public void Pool(SceneObject thing)
    {
        if (poolItems.Find(item => item.Item == thing) is not { } item)
            return;
        item.IsPool = true;
        if (thing.Parent != poolRoot?.Object)
            thing.SetParent(poolRoot?.Object, true);
        if (isChangeActive)
            thing.ActiveSelf = false;
    }

    PoolItem AddPool()
    {
        var item = new PoolItem(instanceObject.Copy(poolRoot?.Object));
        if (isChangeActive)
            item.Item.ActiveSelf = false;
        poolItems.Add(item);
        return item;
    }
}

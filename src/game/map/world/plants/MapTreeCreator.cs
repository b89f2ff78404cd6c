/*
 * Keeps a pool of trees that suits the player's height, and the separate trees that hide items.
 * `Attach` makes the component, and `ApplyGroundResource` then reads the bands of heights, loads
 * the templates and starts a task that waits for the player and the templates before it fills the
 * pool. From then on `OnUpdate` watches the player and refills the pool when another band is
 * reached. Items and tree enemies draw from the templates of the same band, so they find none
 * while a refill is starting. Clearings, the town and close-ups hide trees by making them
 * inactive, which leaves them lent out.
 */
using System.Collections;

namespace Brevant;

/// <summary>Grows the trees that the robot can touch: in parks and woods, here and there on a tile, and wherever an item hides in one. All but the last are borrowed from a pool.</summary>
public partial class MapTreeCreator : Component
{
    public const int PoolSize = 700;
    public const float TreeChangeHeight = 15;
    public const float ItemDestroyDistance = 210;
    public const float ItemDestroyTime = 60;
    public static readonly Vector3 TreeScale = new(0.5f);

    const int PoolCreateOneFrameNum = 20;
    const float MapTreeScaleDefault = 0.21f;
    const float OverlapDistance = 2.5f;
    const float CrownRadius = 1.3f;

    /// <summary>The square of the distance from which on trees are plainer.</summary>
    const float NearSquared = 60;

    /// <summary>
    /// Holds pooled and item trees alike, whether active or not. Every behavior is given this same
    /// list, and destroyed trees stay in it until the next `OnUpdate`.
    /// </summary>
    readonly List<MapTreeBehavior> m_TreeBehaviors = new(PoolSize);
    readonly MapPlantTemplates m_Templates = new();
    readonly List<SceneObject> m_UseEnemyRefObjs = new(15);
    readonly List<MapItemTree> m_ItemList = [];
    /// <summary>
    /// Item trees whose item has been removed, kept until the player is far enough away.
    /// </summary>
    readonly List<SceneObject> m_ItemDestroyList = new(50);
    /// <summary>
    /// Trees hidden by `HideIfNear`, to be shown again by `ShowObjects`.
    /// </summary>
    readonly List<SceneObject> m_HideTrees = [];
    readonly List<IMapClearing> m_Clearings = [];

    [NonSerialized]
    MapTown? m_Town;
    (string Path, SceneObject Template)[] m_UseRefObjs = [];
    /// <summary>
    /// Runs parallel to `PlantEachHeight`: the same index means the same band in both.
    /// </summary>
    string[][] m_BandPaths = [];
    string[] m_ExclusionPathList = [];
    float m_RagionTreeRadius = 5;
    Vector3 m_MapScale;
    MapForestData? m_ForestData;
    IMapPlayerListener? m_PlayerListner;
    IMapCommon3DObjectListener? m_CommonObjectListener;
    IGoogleMapServiceCoord? m_Coord;
    SceneObject m_PoolRoot;
    SceneObject m_ItemTreeRoot;
    MapObjectPoolController m_PoolCtrl = new();
    TreeContact? m_Contact;
    int m_HeightDataIndex;
    /// <summary>
    /// The player's height at the last check of the band, which needn't be the height at which the
    /// band last changed.
    /// </summary>
    float m_OldPosY;
    /// <summary>
    /// The task that fills the pool. It is kept so that `Refill` can stop it before it starts
    /// another.
    /// </summary>
    RunningTask? m_PoolEnumerator;
    Situation m_Situation;
    float m_ItemDestroyTimer;
    bool m_IsHide;
    float m_HideObjectDistance;

    /// <summary>The upper end of each band of heights, where other trees grow.</summary>
    public float[] PlantEachHeight { get; private set; } = [];

    public static MapTreeCreator Attach(
        SceneObject obj,
        IMapPlayerListener? playerListener,
        IMapCommon3DObjectListener? commonObjectListener,
        IGoogleMapServiceCoord? coord,
        float hideObjectDistance
    )
    {
        var creator = obj.Add<MapTreeCreator>();
        creator.m_PlayerListner = playerListener;
        creator.m_CommonObjectListener = commonObjectListener;
        creator.m_Coord = coord;
        creator.m_HideObjectDistance = hideObjectDistance;
        creator.m_PoolRoot = new SceneObject("TreePool", obj);
        creator.m_ItemTreeRoot = new SceneObject("ItemTree", obj);
        return creator;
    }

    public static Vector3 GetEnemyTreeScale(float mapScale) => TreeScale * mapScale;

    public static void UpdateTreeColor(SceneObject tree, Situation situation) =>
        tree.GetInChildren<MapSituationData>(inactiveToo: true)?.Apply(situation);

    public void ApplyForestData(MapGroundData data) => m_ForestData = data.ForestData;

    public void ApplyGroundResource(MapGroundData data)
    {
        m_Situation = data.Situation;
        PlantEachHeight = Array.ConvertAll(data.TreeDatas, band => band.Height);
        m_BandPaths = Array.ConvertAll(data.TreeDatas, band => PathsOf(data, band.TreeTypeIndex));
        m_RagionTreeRadius = data.RegionTreeRadius;
        foreach (var item in m_ItemList)
            item.ApplySituation(m_Situation);
        foreach (var tree in m_ItemDestroyList)
            UpdateTreeColor(tree, m_Situation);
        // Trees look this up at the moment of a touch, so those made earlier use the new effect as
        // well.
        m_Contact = new(data.EnvHitEffNormalPath);
        m_ForestData = data.ForestData;
        m_Templates.Load(data.TreePaths, m_PoolCtrl);
        m_ExclusionPathList = [.. PathsOf(data, data.EnemyExclusionTreeIdxes).Intersect(PathsInBand)];
        Refill(WaitThenFill(data.TreePaths.Length));
    }

    /// <summary>
    /// Empty when there is no such band, as before any ground data has come.
    /// </summary>
    string[] PathsInBand => m_HeightDataIndex < m_BandPaths.Length ? m_BandPaths[m_HeightDataIndex] : [];

    /// <summary>
    /// Turns a list of numbers into template paths. With three paths, "0,2,9" gives the first and
    /// the third, and 9 is logged and left out. Text that isn't a number throws.
    /// </summary>
    static string[] PathsOf(MapGroundData data, string numbers)
    {
        List<string> paths = [];
        foreach (var number in numbers.Split(',', StringSplitOptions.RemoveEmptyEntries))
            if (int.Parse(number) is var index && index < data.TreePaths.Length)
                paths.Add(data.TreePaths[index]);
            else
                AppLog.Map.Error($"Tree Index Error:{number}");
        return [.. paths];
    }

    /// <summary>
    /// Empties the queue first, because filling offers the free trees again and would otherwise
    /// queue them twice. The old task is stopped, since two at once would fill the same places.
    /// Until the new one has run, the pool lends out only what has been queued since. An inactive
    /// creator starts no task.
    /// </summary>
    void Refill(IEnumerator task)
    {
        m_PoolCtrl.ClearQueue();
        m_UseRefObjs = [];
        m_UseEnemyRefObjs.Clear();
        m_PoolEnumerator?.Stop();
        m_PoolEnumerator = Object.Active ? Run(task) : null;
    }

    IEnumerator WaitThenFill(int templateCount)
    {
        // Without a listener there is no height to go by, and the task ends. With one, it looks
        // again in each frame until the player has been created.
        while (m_PlayerListner is not { IsCreated: true })
            if (m_PlayerListner is null)
                yield break;
            else
                yield return null;
        // The band must be set before `Fill`, which reads it through `PathsInBand`. The result
        // doesn't matter here, since the pool is filled in either case.
        ChangeHeight(m_PlayerListner.PlayerPos.Y);
        while (m_Templates.Count < templateCount)
            yield return null;
        yield return Fill();
    }

    /// <summary>Fills the pool with what grows at the player's height.</summary>
    IEnumerator Fill()
    {
        // Destroys the pool's trees of other bands, planted ones included. This frees their
        // indexes, and the pool makes new trees only for indexes that are missing.
        foreach (var (path, _) in m_Templates.All.Where(entry => !PathsInBand.Contains(entry.Path)))
            m_PoolCtrl.RemoveList(path);
        m_UseRefObjs = [.. m_Templates.All.Where(entry => PathsInBand.Contains(entry.Path))];
        m_UseEnemyRefObjs.AddRange(
            m_UseRefObjs.Where(entry => !m_ExclusionPathList.Contains(entry.Path)).Select(entry => entry.Template)
        );
        // With no template to pick from, the pool isn't filled. Otherwise an empty pool takes 35
        // batches: 700 trees, 20 in a frame.
        if (m_UseRefObjs.Length > 0)
            yield return m_PoolCtrl.Fill(
                PoolSize,
                PoolCreateOneFrameNum,
                m_Situation,
                () =>
                {
                    var (path, template) = m_UseRefObjs[Dice.Range(0, m_UseRefObjs.Length)];
                    return (path, MakeTree(template, m_PoolRoot));
                },
                ResetTree
            );
        m_PoolEnumerator = null;
    }

    /// <summary>
    /// Copies a template and wires it up, for the pool and for items alike. The copy joins
    /// `m_TreeBehaviors`, so both kinds count in `IsTreeNear`.
    /// </summary>
    SceneObject MakeTree(SceneObject template, SceneObject parent)
    {
        var tree = template.Copy(parent);
        tree.Get<MapTerrainRaycastHitController>()?.Init(1, null, null, null, 0, false);
        var behavior = tree.Get<MapTreeBehavior>();
        if (behavior is not null)
        {
            m_TreeBehaviors.Add(behavior);
            behavior.Initialize(m_TreeBehaviors);
        }
        if (tree.GetInChildren<Collider>(inactiveToo: true) is { } collider)
            ColliderEventReceiver.Attach(collider.Object, other =>
            {
                // Both the contact and the action are read at the time of the touch, so an action
                // set after the tree was made still runs.
                m_Contact?.Touch(other, tree);
                behavior?.OnAddAction?.Invoke(other, tree.Transform.Position);
            });
        return tree;
    }

    /// <summary>
    /// Runs when a tree returns to the pool, so that its next user doesn't inherit an action.
    /// </summary>
    static void ResetTree(SceneObject tree) => tree.Get<MapTreeBehavior>()?.SetAddAction(null);

    /// <summary>Finds the first band that ends above this height, else the highest one. True when it is a new one.</summary>
    bool ChangeHeight(float height)
    {
        // With bands that end at 10, 50 and 100, a height of 10 falls in the second band, since
        // the top must lie above it, and 120 finds none and takes the third. Without bands the
        // index is 0.
        var band = Array.FindIndex(PlantEachHeight, top => top > height);
        if (band < 0)
            band = Math.Max(PlantEachHeight.Length - 1, 0);
        var isNew = band != m_HeightDataIndex;
        m_HeightDataIndex = band;
        return isNew;
    }

    /// <summary>
    /// Hands over the template itself, not a copy. Nothing is called when the band has no template
    /// that enemies may use.
    /// </summary>
    public void CreateTreeEnemy(MapEnemy.RequestTreeEnemyInfo info)
    {
        if (m_UseEnemyRefObjs.Count > 0)
            info.CreateTreeEnemy?.Invoke(m_UseEnemyRefObjs[Dice.Range(0, m_UseEnemyRefObjs.Count)]);
    }

    public void OnUpdate()
    {
        if (m_PlayerListner is null)
            return;
        var player = m_PlayerListner.PlayerPos;
        // Must come before the loop, which reads the position of every tree in the list.
        m_TreeBehaviors.RemoveAll(static tree => !tree.Exists());
        foreach (var tree in m_TreeBehaviors)
            if (Vector3.DistanceSquared(player, tree.Transform.Position) < NearSquared)
                tree.OnNear();
            else
                tree.OnFar();
        // The band is looked up only after a climb or descent of at least 15 since the last check,
        // so small ups and downs near a limit don't refill the pool. From 0, a height of 14
        // changes nothing and 15 leads to a check.
        if (MathF.Abs(player.Y - m_OldPosY) >= TreeChangeHeight)
        {
            if (ChangeHeight(player.Y))
                Refill(Fill());
            m_OldPosY = player.Y;
        }
        // Walks a copy, so an item may be added or removed from within its update without breaking
        // the loop.
        foreach (var item in m_ItemList.ToArray())
            item.OnUpdate();
        m_ItemDestroyTimer += Clock.Delta;
        if (m_ItemDestroyTimer < ItemDestroyTime)
            return;
        m_ItemDestroyTimer = 0;
        // Runs once the timer has reached 60. Trees nearer than 210 stay for a later round, the
        // others are destroyed, and those already gone are just dropped.
        m_ItemDestroyList.RemoveAll(tree =>
        {
            if (!tree.Exists())
                return true;
            if (Vector3.Distance(tree.Transform.Position, player) < ItemDestroyDistance)
                return false;
            tree.Destroy();
            return true;
        });
    }

    public void CreateTreeItem(MapItemTree item)
    {
        // Without a template or coordinates the item gets no tree, but it is still listed and
        // updated below.
        if (m_UseRefObjs.Length > 0 && m_Coord is not null)
        {
            var template = m_UseRefObjs[Dice.Range(0, m_UseRefObjs.Length)].Template;
            var tree = MakeTree(template, m_ItemTreeRoot);
            tree.Name = "ItemTree:" + item.Object.Name;
            tree.Transform.Position = GoogleMapManager.GetObjectPosFromTerrain(
                m_Coord.FromLatLngToVector3(item.LatLng, true)
            );
            tree.Transform.LocalScale = GetTreeScale();
            item.SetObj(tree.Transform);
            item.ApplySituation(m_Situation);
            if (tree.Get<MapTreeBehavior>() is { } behavior)
            {
                behavior.SetAddAction(item.OnAddAction);
                behavior.SetTerrainHitController();
                item.m_TreeBehavior = behavior;
                // Needs the tree at its final place, since it searches around that.
                CheckHideOverlapTree(behavior);
            }
            HideIfNear(tree);
        }
        item.m_TreeCreator = this;
        m_ItemList.Add(item);
    }

    /// <summary>Forgets an item that hides in a tree. The tree stays until the player is far away.</summary>
    public void RemoveItem(MapItemTree item)
    {
        m_ItemList.Remove(item);
        // The tree must be noted before `SetObj(null)` below lets go of it.
        if (item.Obj.Exists())
            m_ItemDestroyList.Add(item.Obj.Object);
        item.SetObj(null);
    }

    /// <summary>
    /// Hides other trees with a collider within 2.5 units of this one. The collider may sit on a
    /// child, hence the search among its parents. A hidden tree of the pool stays lent out until
    /// its owner returns it.
    /// </summary>
    public void CheckHideOverlapTree(MapTreeBehavior origin)
    {
        List<Collider> near = [];
        Physics.InSphere(origin.Transform.Position, OverlapDistance, near, 1 << (int)Layer.Default);
        foreach (var collider in near)
            if (collider.Object.GetInParents<MapTreeBehavior>() is { } other && other != origin)
                other.Object.ActiveSelf = false;
    }

    /// <summary>Keeps a site free: no tree stands or grows there.</summary>
    public void KeepFree(IMapClearing site)
    {
        // Drops the same site as well, so that keeping it free twice lists it once.
        m_Clearings.RemoveAll(known => !known.Exists() || known == site);
        m_Clearings.Add(site);
        Clear();
    }

    /// <summary>Removes trees where something was built. Those in which something hides stay.</summary>
    void Clear()
    {
        foreach (var tree in m_TreeBehaviors)
            if (
                tree.Exists()
                && tree.Object.Active
                && tree.Object.Parent != m_ItemTreeRoot
                && !IsFree(tree.Transform.Position)
            )
                tree.Object.ActiveSelf = false;
    }

    /// <summary>
    /// Without a town only the clearings count. The radius asks for room for the crown, not just
    /// for the trunk.
    /// </summary>
    bool IsFree(Vector3 place) =>
        !m_Clearings.Exists(site => site.Exists() && site.Covers(place)) && m_Town?.IsBuilt(place, CrownRadius) != true;

    /// <summary>Keeps trees out of the town's houses.</summary>
    public void GrowIn(MapTown town)
    {
        m_Town = town;
        // Trees planted before a house was built are checked again each time the town grows.
        town.Grown += Clear;
    }

    /// <summary>
    /// Hides the pool's planted trees near the camera once. The flag makes `HideIfNear` deal with
    /// those that are placed later, which it measures from the player.
    /// </summary>
    public void HideObjects(Camera camera, float distance)
    {
        m_PoolCtrl.HideObjects(camera, distance);
        m_IsHide = true;
    }

    /// <summary>
    /// The pool shows every tree it has lent out, including those hidden for clearings, houses or
    /// item trees. `Clear` and the overlap check must therefore run again afterwards.
    /// </summary>
    public void ShowObjects()
    {
        m_PoolCtrl.ShowObjects();
        m_IsHide = false;
        foreach (var tree in m_HideTrees)
            if (tree.Exists())
                tree.ActiveSelf = true;
        m_HideTrees.Clear();
        Clear();
        foreach (var item in m_ItemList)
            if (item.m_TreeBehavior.Exists())
                CheckHideOverlapTree(item.m_TreeBehavior);
    }

    /// <summary>A tree that is planted during a close-up must not stand in it.</summary>
    void HideIfNear(SceneObject tree)
    {
        if (
            !m_IsHide
            || m_PlayerListner is null
            || m_HideTrees.Contains(tree)
            || Vector3.Distance(tree.Transform.Position, m_PlayerListner.PlayerPos) >= m_HideObjectDistance
        )
            return;
        m_HideTrees.Add(tree);
        tree.ActiveSelf = false;
    }

    public void ResetPosition() =>
        m_PoolRoot.Transform.LocalPosition = m_ItemTreeRoot.Transform.LocalPosition = default;

    /// <summary>`offset` is in units of the world.</summary>
    public void MoveFloatOrigin(Vector3 offset)
    {
        // Turns the offset into the root's own units, since local positions are moved: 10 in the
        // world is 5 under a scale of 2. The pool moves only its lent trees, as free ones are
        // placed anew when planted.
        offset /= m_PoolRoot.Transform.WorldScale;
        m_PoolCtrl.MoveFloatOrigin(offset);
        foreach (var tree in m_ItemTreeRoot.Children)
            tree.Transform.LocalPosition += offset;
    }

    protected override void OnDestroyed()
    {
        m_TreeBehaviors.Clear();
        m_PoolCtrl.Dispose();
    }
}

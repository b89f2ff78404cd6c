using Brevant;
using Quorix;
using Quorix.FutureEx;

/// <summary>The models of pressure points, by the spark that falls out of them. They are kept for later battles.</summary>
public class MapEnemyMoveTargetData(Component owner)
{
    public const string EnemyPrefabsPath = "Map/Enemy/Prefabs/",
        ShootingPrefabsPath = "Map/Shooting/Prefabs/";
    const string BossSpark = "Purple";

    readonly Dictionary<string, LoadingContext<SceneObject>> m_Loads = [];

    /// <summary>All pressure points of a boss have the same model.</summary>
    public void LoadWeakPoints(
        int[] sparks,
        bool isBoss,
        Action<SceneObject[], SceneObject[], SceneObject[]> onComplete
    )
    {
        var names = sparks.Select(spark => isBoss ? BossSpark : $"{spark}").ToArray();
        Future
            .Combine(
                names
                    .Select(name => Load($"{EnemyPrefabsPath}WeakPoint_{name}"))
                    .Concat(names.Select(name => Load($"{ShootingPrefabsPath}WeakPointBreakEffect_{name}")))
                    .Concat(names.Select(name => Load($"{EnemyPrefabsPath}TrailParticle_{name}")))
            )
            .ObserveSuccess(all =>
                onComplete(all[..names.Length], all[names.Length..(2 * names.Length)], all[(2 * names.Length)..])
            );
    }

    IFuture<SceneObject> Load(string path)
    {
        if (!m_Loads.TryGetValue(path, out var load))
            m_Loads[path] = load = ResourceManager.I.Load<SceneObject>(path).AddOwner(owner);
        return load.ToFuture();
    }
}

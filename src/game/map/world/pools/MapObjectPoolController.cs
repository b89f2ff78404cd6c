using System.Collections;

namespace Brevant;

/// <summary>Things that are made once and lent out again and again, so that tiles can come and go without making any.</summary>
public class MapObjectPoolController
{
    readonly Dictionary<int, PoolData> m_PoolList = new(1000);
    readonly Queue<PoolData> m_UseObjectQueue = new(1000);
    Action<SceneObject>? m_OnReset;

    /// <summary>One thing of the pool.</summary>
    public class PoolData
    {
        public int Index;
        public string Path = "";
        public SceneObject Obj;

        /// <summary>The thing is lent out.</summary>
        public bool IsEnable;
    }

    /// <summary>`onReset` is told of every thing that comes back, whoever made it.</summary>
    public void Create(int index, string path, SceneObject obj, Action<SceneObject>? onReset)
    {
        obj.ActiveSelf = false;
        var entry = new PoolData
        {
            Index = index,
            Path = path,
            Obj = obj,
        };
        m_PoolList.Add(index, entry);
        m_UseObjectQueue.Enqueue(entry);
        m_OnReset = onReset;
    }

    /// <summary>Offers what is free again and makes what is missing, only a few things in each frame. Two such tasks at once would fill the same places.</summary>
    internal IEnumerator Fill(
        int size,
        int perFrame,
        Situation situation,
        Func<(string Path, SceneObject Thing)> make,
        Action<SceneObject>? onReset = null
    )
    {
        for (int index = 0, made = 0; index < size; index++)
        {
            if (HasData(index))
            {
                EntryQueue(index);
                continue;
            }
            var (path, thing) = make();
            Create(index, path, thing, onReset);
            if (++made % perFrame == 0)
                yield return null;
        }
        ApplySituation(situation);
    }

    public bool HasData(int index) => m_PoolList.ContainsKey(index);

    public SceneObject? GetObj(int index) => m_PoolList.GetValueOrDefault(index)?.Obj;

    /// <summary>Offers a free thing again, after `ClearQueue`.</summary>
    public void EntryQueue(int index)
    {
        if (m_PoolList.GetValueOrDefault(index) is { IsEnable: false } entry)
            m_UseObjectQueue.Enqueue(entry);
    }

    /// <summary>Lends a thing out; none when all are lent out.</summary>
    public PoolData? UseObject()
    {
        if (!m_UseObjectQueue.TryDequeue(out var entry))
            return null;
        entry.Obj.ActiveSelf = true;
        entry.IsEnable = true;
        return entry;
    }

    /// <summary>Takes a thing back, unless it has been removed: its index may be another's by now.</summary>
    internal void Return(PoolData entry)
    {
        if (m_PoolList.GetValueOrDefault(entry.Index) == entry)
            ResetObject(entry.Index);
    }

    public void ResetObject(int index)
    {
        if (!m_PoolList.TryGetValue(index, out var entry))
            return;
        entry.IsEnable = false;
        m_UseObjectQueue.Enqueue(entry);
        if (!entry.Obj.Exists())
            return;
        entry.Obj.ActiveSelf = false;
        m_OnReset?.Invoke(entry.Obj);
    }

    public void ClearQueue() => m_UseObjectQueue.Clear();

    public void RemoveList(string path)
    {
        foreach (var entry in m_PoolList.Values.Where(entry => entry.Path == path).ToArray())
        {
            entry.Obj.Destroy();
            m_PoolList.Remove(entry.Index);
        }
    }

    public void HideObjects(Camera camera, float distance)
    {
        foreach (var entry in Used)
            if (Vector3.DistanceSquared(entry.Obj.Transform.Position, camera.Transform.Position) < distance * distance)
                entry.Obj.ActiveSelf = false;
    }

    public void ShowObjects()
    {
        foreach (var entry in Used)
            entry.Obj.ActiveSelf = true;
    }

    public void ApplySituation(Situation situation)
    {
        foreach (var entry in m_PoolList.Values)
            entry.Obj.GetInChildren<MapSituationData>(inactiveToo: true)?.Apply(situation);
    }

    public void MoveFloatOrigin(Vector3 offset)
    {
        foreach (var entry in Used)
            entry.Obj.Transform.LocalPosition += offset;
    }

    public void Dispose()
    {
        foreach (var entry in m_PoolList.Values)
            if (entry.Obj.Exists())
                entry.Obj.Destroy();
        m_PoolList.Clear();
        m_UseObjectQueue.Clear();
    }

    IEnumerable<PoolData> Used => m_PoolList.Values.Where(static entry => entry.IsEnable && entry.Obj.Exists());
}

/*
 * Keeps a pool of signals and sets one beside a crossing when there is room for it.
 * ApplyGroundResource fills the pool through MakeSignal; Create then starts Place, which waits for
 * the tiles, takes a signal, tests the spot and gives the signal back if it does not fit.
 * m_Behaviours lists the signals from the moment they are made, so code that wants only standing
 * ones must test Active. Init has to run before the pool is filled, as it makes the root that the
 * copies hang from.
 */
using System.Collections;

namespace Brevant;

/// <summary>Puts traffic signals from a pool beside the crossings.</summary>
public class MapSignalCreator : Component
{
    public const int PoolSize = 30;
    public const float Distance = 20;

    const int PoolCreateOneFrameNum = 10;
    const float MapSignalScale = 0.21f;
    const string HitPoint = "HitPoint";

    /// <summary>The square of the distance from which on signals have their simpler model.</summary>
    readonly float UpdateDistance = 60;
    readonly List<MapSignalBehaviour> m_Behaviours = new(PoolSize);
    readonly MapObjectPoolController m_PoolCtrl = new();
    SceneObject? m_RefObj;
    SceneObject m_PoolRoot;
    IMapPlayerListener? m_PlayerListner;
    RunningTask? m_PoolCreator;

    public void Init(SceneObject? refObj, IMapPlayerListener? playerListener)
    {
        m_RefObj = refObj;
        m_PlayerListner = playerListener;
        m_PoolRoot = new SceneObject("SignalPool", Object);
    }

    public void ApplyGroundResource(Situation situation)
    {
        m_PoolCtrl.ClearQueue();
        // An earlier fill may still be running, so it is stopped before the next one starts;
        // otherwise both would add signals.
        m_PoolCreator?.Stop();
        if (m_RefObj is not null)
            m_PoolCreator = Run(
                m_PoolCtrl.Fill(PoolSize, PoolCreateOneFrameNum, situation, () => ("Signal", MakeSignal(m_RefObj)))
            );
    }

    SceneObject MakeSignal(SceneObject template)
    {
        var signal = template.Copy(m_PoolRoot);
        signal.Get<MapTerrainRaycastHitController>()?.Init(1, null, null, null, 0, false);
        var behaviour = signal.Get<MapSignalBehaviour>() ?? signal.Add<MapSignalBehaviour>();
        m_Behaviours.Add(behaviour);
        behaviour.Initialize(m_Behaviours);
        // The action is read at the moment of the touch, so a gift set later still works. Touch
        // reacts to the player only, while the action runs for any collider and is given it as an
        // argument.
        if (signal.GetInChildren<Collider>(inactiveToo: true) is { } collider)
            ColliderEventReceiver.Attach(collider.Object, other =>
            {
                Touch(other, signal);
                behaviour.OnAddAction?.Invoke(other, signal.Transform.Position);
            });
        return signal;
    }

    static void Touch(Collider other, SceneObject signal)
    {
        if (other.Object.Layer != (int)Layer.Player)
            return;
        signal.GetInChildren<Animator>()?.SetTrigger("Reaction");
        SoundManager.I.PlaySe(SoundId.SE.MapHitSignal);
    }

    /// <summary>`ways` lead from the node along the roads that meet there. Only a signal that has found its place takes a gift.</summary>
    public void Create(
        SceneObject node,
        Vector3[] ways,
        MapTilesLoader loader,
        Func<Action<Collider, Vector3>?> takeGift
    )
    {
        var owner = node.Add<MapObjectPoolOwner>();
        owner.Run(Place(owner, ways, loader, takeGift));
    }

    IEnumerator Place(
        MapObjectPoolOwner owner,
        Vector3[] ways,
        MapTilesLoader loader,
        Func<Action<Collider, Vector3>?> takeGift
    )
    {
        yield return WaitFor.Seconds(0.5f);
        // Face and CheckFloor cast against the colliders of the ground, so they have to wait for
        // the tiles. The node's position is read only after the wait, so a shift of the origin in
        // between is taken in.
        while (loader.IsLoading)
            yield return null;
        // With no signal left in the pool the crossing stays bare; nothing here tries again.
        if (m_PoolCtrl.UseObject() is not { } entry)
            yield break;
        var signal = entry.Obj;
        var behaviour = signal.Get<MapSignalBehaviour>()!;
        signal.Name = "Signal " + owner.Object.Name;
        signal.Transform.LocalScale = new Vector3(MapSignalScale) / loader.MapScale;
        signal.Transform.Position = owner.Transform.Position;
        // The order counts: Face turns the signal and sets its height, which moves the hit points
        // that CheckFloor then tests.
        if (IsSignalNear(signal) || !Face(signal, ways) || !behaviour.CheckFloor())
        {
            m_PoolCtrl.ResetObject(entry.Index);
            yield break;
        }
        owner.Entry(entry, m_PoolCtrl);
        // The gift is taken last, so a spot that was turned down uses up no item. A null result
        // clears what the signal held at an earlier crossing.
        behaviour.SetAddAction(takeGift());
    }

    /// <summary>
    /// Of two crossings less than 20 world units apart, only the first to be served gets a signal.
    /// Height is left out, and the signal itself is skipped because it is in the list too.
    /// </summary>
    bool IsSignalNear(SceneObject signal) =>
        m_Behaviours.Exists(other =>
            other.Exists()
            && other.Object != signal
            && other.Object.Active
            && Vector3.Distance(other.Transform.Position with { Y = 0 }, signal.Transform.Position with { Y = 0 })
                < Distance
        );

    /// <summary>Turns the signal along the first way that leaves its foot off the road.</summary>
    static bool Face(SceneObject signal, Vector3[] ways)
    {
        var foot = signal.Find(HitPoint)?.Transform ?? signal.Transform;
        foreach (var way in ways)
        {
            // The foot hangs from the signal, so each turn swings it to another spot, and the cast
            // below tests that spot. Without a HitPoint the foot is the signal's own origin, which
            // no turn can move.
            signal.Transform.LocalAngles = signal.Transform.LocalAngles with { Y = Rotations.Yaw(way) };
            if (
                GoogleMapManager.ContainSegment(
                    GoogleMapManager.RaycastAllTerrain(foot.Position, GoogleMapManager.FeatureMask)
                )
            )
                continue;
            // The signal takes the height of the ground under its foot, not under the crossing.
            // Where there is no ground, it takes the height of the foot itself.
            signal.Transform.Position = signal.Transform.Position with
            {
                Y = GoogleMapManager.GetObjectPosFromTerrain(foot.Position).Y,
            };
            signal.Get<MapTerrainRaycastHitController>()?.Reset();
            return true;
        }
        return false;
    }

    /// <summary>Hides something in a signal. False when all that stand have something already.</summary>
    public bool SetAddAction(Action<Collider, Vector3> action)
    {
        if (
            m_Behaviours.Find(signal => signal.Exists() && signal.Object.Active && signal.OnAddAction is null)
            is not { } free
        )
            return false;
        free.SetAddAction(action);
        return true;
    }

    public void OnUpdate()
    {
        if (m_PlayerListner is null)
            return;
        m_Behaviours.RemoveAll(static signal => !signal.Exists());
        // Squares are compared, so the switch comes at about 7.7 units: at 7 the square is 49 and
        // the signal is near, at 8 it is 64 and the signal is far.
        foreach (var signal in m_Behaviours)
            if (Vector3.DistanceSquared(m_PlayerListner.PlayerPos, signal.Transform.Position) < UpdateDistance)
                signal.OnNear();
            else
                signal.OnFar();
    }

    public void HideObjects(Camera camera, float distance) => m_PoolCtrl.HideObjects(camera, distance);

    public void ShowObjects() => m_PoolCtrl.ShowObjects();

    public void ResetPosition() => m_PoolRoot.Transform.LocalPosition = default;

    /// <summary>`offset` is in units of the world.</summary>
    public void MoveFloatOrigin(Vector3 offset) => m_PoolCtrl.MoveFloatOrigin(offset / m_PoolRoot.Transform.WorldScale);

    protected override void OnDestroyed()
    {
        m_Behaviours.Clear();
        m_PoolCtrl.Dispose();
    }
}

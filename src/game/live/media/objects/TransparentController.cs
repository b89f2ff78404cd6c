/*
 * Registers new stage objects for fading by their distance from the live camera and refreshes
 * those distances in each frame. `OnCreateObject` runs once for each copied model, measures it and
 * adds a target, which leaves the list through its `OnDestroy` callback. Without a camera in the
 * `ServiceLocator` neither method does anything.
 */
using Brevant;
using Brevant.Share;
using Brevant.Share.UserRoom;

namespace Quorix.Pelloma.Media;

/// <summary>Makes objects transparent that come too close to the live's camera.</summary>
public sealed class TransparentController
{
    readonly List<ObjectDistanceTransparent> m_TargetList = [];

    static ILiveCamera? LiveCamera => ServiceLocator<ILiveCamera>.Instance;

    public void OnCreateObject(SceneObject created)
    {
        if (LiveCamera is not { } camera)
            return;
        // The method itself is passed, not its result, so a part can ask for the view again when
        // it changes.
        foreach (var part in created.Children)
            part.Get<TransparentControll>()?.Enable(camera.GetCurrentView);
        // The size is half the diagonal of the bounds: 2 by 2 by 1 has a diagonal of 3 and gives
        // 1.5. Models without extent are left out. The centre is kept as an offset from the
        // object's position, because the object moves.
        if (
            CheckApplicable(created, camera.LayerMask)
            && SceneObjectCalcUtility.GetMeshBounds(created, camera.LayerMask, useScale: false) is { } bounds
            && bounds.Size.Length() / 2 is > 0 and var size
        )
            m_TargetList.Add(
                ObjectDistanceTransparent.Create(
                    new ObjectDistanceTransparent.Param
                    {
                        obj = created,
                        BaseSize = size,
                        CenterOffset = bounds.Center - created.Transform.Position,
                        LayerMask = camera.LayerMask,
                        OnDestroy = target => m_TargetList.Remove(target),
                    }
                )
            );
    }

    /// <summary>Called in each frame.</summary>
    public void Update()
    {
        if (LiveCamera?.GetCurrentView() is not { } view)
            return;
        foreach (var target in m_TargetList)
            if (target.Active)
                target.UpdateDistance(Vector3.Distance(target.GetCenter(), view.Position));
    }

    /// <summary>
    /// Tests the layer's bit: layer 3 gives 8, which a mask of 12 contains. An object without
    /// `InstrumentInfomation` passes as well.
    /// </summary>
    static bool CheckApplicable(SceneObject created, int layers) =>
        (layers & 1 << created.Layer) != 0 && created.Get<InstrumentInfomation>() is not { IgnoreTransparency: true };
}

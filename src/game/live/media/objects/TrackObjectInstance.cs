/*
 * Wraps one copy of a template and gives its owner simple calls to place, show, fade and configure
 * it. The constructor gathers the parts that later calls need and reports the copy to the
 * transparency controller. A pooled model goes through `SetParent` and `OnReturn` once per user,
 * until `Dispose` destroys it.
 */
using Brevant.Share;
using Brevant.Share.UserRoom;

namespace Quorix.Pelloma.Media;

/// <summary>The model of an object as it stands on the stage.</summary>
sealed class TrackObjectInstance : IDisposable
{
    readonly SceneObject m_Object;
    readonly List<IInstrumentCustomData> m_CustomData;
    readonly List<ITrackFlagReceiver> m_FlagReceiver;

    public TrackObjectInstance(SceneObject template, Transform root, TransparentController controller)
    {
        m_Object = template.Copy(root);
        // The parts are gathered only once, so inactive children are included; one that is
        // switched on later would otherwise be missing.
        m_CustomData = m_Object.GetAllInChildren<IInstrumentCustomData>(inactiveToo: true);
        m_FlagReceiver = m_Object.GetAllInChildren<ITrackFlagReceiver>(inactiveToo: true);
        // The live's data moves it, nothing else.
        foreach (var body in m_Object.GetAllInChildren<Body>(inactiveToo: true))
        {
            body.IsKinematic = true;
            body.UsesGravity = true;
        }
        controller.OnCreateObject(m_Object);
    }

    /// <summary>
    /// Clears the local place left by the last user. `Attach` then writes the object's own place
    /// over it.
    /// </summary>
    public void SetParent(Transform parent)
    {
        m_Object.SetParent(parent.Object, keepWorldPlace: false);
        m_Object.Transform.LocalPosition = default;
        m_Object.Transform.LocalRotation = Quaternion.Identity;
        m_Object.Transform.LocalScale = Vector3.One;
    }

    public void OnReturn(Transform root)
    {
        // The model or the pool's root may have been destroyed already; then there is nothing to
        // hide or move.
        if (!m_Object.Exists() || !root.Exists())
            return;
        m_Object.ActiveSelf = false;
        m_Object.SetParent(root.Object, keepWorldPlace: false);
    }

    public void SetFlag(int flag)
    {
        foreach (var receiver in m_FlagReceiver)
            receiver.OnReceive(flag);
    }

    public void SetVisible(bool isVisible) => m_Object.ActiveSelf = isVisible;

    public void SetTrackId(int trackId) => m_Object.Get<InstrumentInfomation>()?.SetTrackId(trackId);

    public void SetHandler(ICustomDataHandler handler)
    {
        // A model without such parts never calls the handler.
        if (m_CustomData.Count > 0)
            handler.Bind(m_CustomData);
    }

    public void ApplyAlpha(float alpha) => m_Object.Get<ObjectTransparentBase>()?.ApplyTransparencyExternal(alpha);

    public void ApplyTransform(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        m_Object.Transform.LocalScale = scale;
        m_Object.Transform.Place(position, rotation);
    }

    public void Dispose()
    {
        if (m_Object.Exists())
            m_Object.Destroy();
    }
}

/*
 * Fades an object's renderers and canvases by the camera's distance. `Create` adds the component
 * and sets it up; after that a caller passes distances to `UpdateDistance`, which sets the flag
 * that the base class reads through `IsTransparent`. Alpha comes back through `OnAlphaChange` to
 * the canvases and to `SetVisible`. Renderers are sorted into two lists, and the base class is
 * given only those that can fade.
 */
using Brevant.Share.UserRoom;

namespace Brevant.Share;

/// <summary>Fades a stage object when the camera is closer than the object's size. Renderers that can't fade are hidden halfway.</summary>
public class ObjectDistanceTransparent : ObjectTransparentBase
{
    const float NotTransVisibleAlpha = 0.5f;

    readonly List<Renderer> m_Transparents = [];
    readonly List<Renderer> m_NotTransparents = [];
    CanvasGroup[] m_Canvases = [];
    float m_BaseSize;
    float m_Size;
    Vector3 m_CenterOffset;
    bool m_IsTransparent;
    int m_LayerMask;
    Action<ObjectDistanceTransparent>? m_OnDestroy;

    public class Param
    {
        public SceneObject obj;
        public Action<ObjectDistanceTransparent>? OnDestroy;

        /// <summary>Only renderers on these layers take part.</summary>
        public int LayerMask;

        /// <summary>Size and centre, from the object's place, as they are at scale 1.</summary>
        public float BaseSize;
        public Vector3 CenterOffset;
    }

    public override float FadeOutDur => 0.5f;
    public override float FadeInDur => 0.5f;

    public static ObjectDistanceTransparent Create(Param param)
    {
        var transparent = param.obj.Add<ObjectDistanceTransparent>();
        transparent.Setup(param);
        return transparent;
    }

    void Setup(Param param)
    {
        m_BaseSize = param.BaseSize;
        m_CenterOffset = param.CenterOffset;
        m_LayerMask = param.LayerMask;
        m_OnDestroy = param.OnDestroy;
        // Needs `m_LayerMask`, so the mask must be assigned before this; with a mask of 0 no
        // renderer would be taken.
        AddTransparent(Object);
        // Collected once: canvases under an object that `AddTransparent` brings later don't fade
        // with it.
        m_Canvases = [.. Object.GetAllInChildren<CanvasGroup>()];
        OnAlphaChange += ApplyCanvasAlpha;
        OnAlphaChange += SetVisible;
    }

    public void AddTransparent(SceneObject added)
    {
        foreach (var renderer in added.GetAllInChildren<Renderer>(inactiveToo: true))
        {
            // The shift binds tighter than `&`: a mask of 5 lets layers 0 and 2 through.
            if ((m_LayerMask & 1 << renderer.Object.Layer) == 0)
                continue;
            // One material without the property is enough to make the whole renderer one that
            // can't fade.
            var canFade = renderer.Materials.All(material =>
                material is not null && material.Has(TransparencyProperty)
            );
            var list = canFade ? m_Transparents : m_NotTransparents;
            // Objects may be added again, or overlap, without a renderer being listed twice.
            if (!list.Contains(renderer))
                list.Add(renderer);
        }
        ChangeRenderer([.. m_Transparents]);
    }

    public void RemoveTransparent(SceneObject removed)
    {
        foreach (var renderer in removed.GetAllInChildren<Renderer>(inactiveToo: true))
            if (!m_Transparents.Remove(renderer))
                m_NotTransparents.Remove(renderer);
        ChangeRenderer([.. m_Transparents]);
    }

    /// <summary>
    /// The offset is scaled first and then turned, so the centre follows the object as it grows or
    /// rotates.
    /// </summary>
    public Vector3 GetCenter() =>
        Transform.Position + Vector3.Transform(m_CenterOffset * Transform.WorldScale, Transform.Rotation);

    /// <summary>`distance` is that from the camera to the centre.</summary>
    public void UpdateDistance(float distance)
    {
        var scale = Transform.WorldScale;
        // The largest axis counts: a base size of 2 at scale (1, 3, 1) gives 6, so the object
        // fades at distance 5.9 but not at 6.
        m_Size = m_BaseSize * Math.Max(scale.X, Math.Max(scale.Y, scale.Z));
        m_IsTransparent = distance < m_Size;
        UpdateState();
    }

    protected override bool IsTransparent() => m_IsTransparent;

    protected override void OnDestroyImpl() => m_OnDestroy?.Invoke(this);

    void ApplyCanvasAlpha(float alpha)
    {
        foreach (var canvas in m_Canvases)
            canvas.Alpha = alpha;
    }

    void SetVisible(float alpha)
    {
        // With no alpha of their own, these switch at one half: shown at 0.5, hidden at 0.49.
        foreach (var renderer in m_NotTransparents)
            renderer.Enabled = alpha >= NotTransVisibleAlpha;
        // Fully faded renderers are switched off and come back with the first alpha above 0.
        foreach (var renderer in m_Transparents)
            renderer.Enabled = alpha > 0;
    }
}

using Brevant.Net;

namespace Brevant;

/// <summary>A name that hangs over a thing and moves with it.</summary>
public class MapIconName : Component
{
    /// <summary>World units from the camera at which a name has its full size. Nearer it shrinks, since it would fill the picture.</summary>
    const float DistanceFull = 40,
        LeastSize = 0.3f;

    /// <summary>World units from the camera beyond which a name is too small to be read.</summary>
    const float DistanceRead = 80;

    Text m_NameLabel;
    Color m_ActiveColor,
        m_DeactiveColor;

    /// <summary>Height above the thing, in world units.</summary>
    float m_Lift;

    [NonSerialized]
    Transform? m_Parent;

    /// <summary>The treasure box to which the name belongs, if that shows only at certain hours.</summary>
    Treasure? m_Treasure;
    Vector3 m_OldPos;
    Vector3 m_Size;
    bool m_IsReadable;

    protected override void OnCreated() => m_Size = Transform.LocalScale;

    public void Setup(MapIconManager.CreateLabelParam param)
    {
        m_NameLabel.Value = param.Text;
        m_Parent = param.Parent;
        m_Treasure = param.Treasure;
        OnFrame();
    }

    public void SetActivate(bool isActive) => m_NameLabel.Color = isActive ? m_ActiveColor : m_DeactiveColor;

    public void UpdateTargetCamera(Transform camera)
    {
        Transform.Angles = new(0, camera.Angles.Y, 0);
        Transform.LocalScale = m_Size * ShareAt(camera, Transform);
        m_IsReadable = Vector3.Distance(camera.Position, Transform.Position) < DistanceRead;
    }

    /// <summary>The scale for something that hangs over a thing, as a share of its full size.</summary>
    internal static float ShareAt(Transform camera, Transform place) =>
        Math.Clamp(Vector3.Distance(camera.Position, place.Position) / DistanceFull, LeastSize, 1);

    protected override void OnFrame()
    {
        m_NameLabel.Enabled = m_IsReadable && m_Treasure?.IsAppear != false;
        if (!m_Parent.Exists() || m_Parent.Position == m_OldPos)
            return;
        m_OldPos = m_Parent.Position;
        Transform.Position = m_OldPos + Vector3.UnitY * m_Lift;
    }
}

/*
 * Places an object at a preset offset from its parent and swaps it to the other side when the
 * parent faces the other way. `Attach` adds the component and calls `Initialize`, which stores the
 * preset and forces the first placement. After that `OnFrame` checks the facing again, but only
 * when `isFlip` was set.
 */
using Brevant.EventOperations;

namespace Brevant;

/// <summary>Something that a character holds. It may change sides as the character turns round.</summary>
public class AttachmentObject : Component
{
    Transform m_Parent;
    Vector3 m_Pos,
        m_Rot;
    bool m_IsFlip;
    bool m_IsPositive;

    public static AttachmentObject Attach(
        SceneObject obj,
        Transform parent,
        AttachmentPreData.PrePosData preset,
        bool isFlip
    )
    {
        var added = obj.Add<AttachmentObject>();
        added.Initialize(parent, preset, isFlip);
        return added;
    }

    public void Initialize(Transform parent, AttachmentPreData.PrePosData preset, bool isFlip)
    {
        m_Parent = parent;
        m_Pos = preset.Pos;
        m_Rot = preset.Rot;
        m_IsFlip = isFlip;
        UpdateFlip(true);
    }

    protected override void OnFrame()
    {
        if (m_IsFlip)
            UpdateFlip(false);
    }

    /// <summary>Mirrors the thing when the character has turned, or when it is forced.</summary>
    public void UpdateFlip(bool force)
    {
        // Mirrors from the stored preset, so repeated turns don't add up: X 0.3 becomes -0.3 at
        // 200 degrees and 0.3 again at 90. The first call is forced because `m_IsPositive` starts
        // as false, which would match 200 degrees and leave the object unplaced.
        var isPositive = m_Parent.LocalAngles.Y <= 180;
        if (!force && isPositive == m_IsPositive)
            return;
        m_IsPositive = isPositive;
        var side = isPositive ? 1 : -1;
        SetPos(m_Pos with { X = m_Pos.X * side });
        SetRot(m_Rot with { Y = m_Rot.Y * side });
    }

    public void SetPos(Vector3 pos) => Transform.LocalPosition = pos;

    public void SetRot(Vector3 rot) => Transform.LocalAngles = rot;
}

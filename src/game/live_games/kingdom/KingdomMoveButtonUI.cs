/*
 * Keeps the pull from the lever's centre to the pointer while it is touched, and gives out only
 * its direction at a fixed strength; release or disabling sets it back to zero.
 */
namespace Brevant.Live.Service;

/// <summary>The lever that steers the thief. However far it is pulled, he runs at the same speed.</summary>
public class KingdomMoveButtonUI : Component, IPointerDown, IDragStart, IDrag, IPointerUp
{
    const float Reach = 70,
        Strength = .004f;

    Box m_Lever;

    [NonSerialized]
    Vector2 m_Pull;

    public bool IsTouched { get; private set; }

    /// <summary>Up is away from the player.</summary>
    public Vector2 Direction => m_Pull == default ? default : Vector2.Normalize(m_Pull) * Strength;

    public void OnPointerDown(Pointer pointer)
    {
        IsTouched = true;
        Follow(pointer);
    }

    public void OnDragStart(Pointer pointer) => Follow(pointer);

    public void OnDrag(Pointer pointer) => Follow(pointer);

    public void OnPointerUp(Pointer pointer) => Release();

    protected override void OnDisabled() => Release();

    void Follow(Pointer pointer)
    {
        // A position that can't be converted leaves the last pull standing.
        if (!Box.ScreenToLocal(pointer.Position, out var at))
            return;
        m_Pull = at - Box.Rect.Center;
        // Only the knob stops at 70: a pull of (100, 0) shows it at (70, 0).
        m_Lever.Anchored = m_Pull.Length() > Reach ? Vector2.Normalize(m_Pull) * Reach : m_Pull;
    }

    void Release()
    {
        IsTouched = false;
        m_Pull = default;
        m_Lever.Anchored = default;
    }
}

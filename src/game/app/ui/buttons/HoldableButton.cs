/*
 * Each press starts a watcher that runs once per frame until the hold time has passed, the finger
 * has moved too far or it was lifted. Only a lifted finger leads to a short tap, reported either
 * by the release event or by the watcher.
 */
using System.Collections;

namespace Brevant;

/// <summary>Distinguishes a short tap from a long hold. A finger that moves too far does neither.</summary>
public class HoldableButton : Component, IPointerDown, IPointerUp
{
    /// <summary>Seconds.</summary>
    float m_DetectHoldTime = 0.7f;

    /// <summary>Points of the screen.</summary>
    float m_ReleaseDistance = 30;

    RunningTask? m_HoldCounter;
    Pointer m_Pointer;
    Vector2 m_HoldStartPosition;
    bool m_IsMoveOver;

    public Action? OnShortTap { get; set; }
    public Action? OnHoldComplete { get; set; }
    /// <summary>
    /// Stays true after the release, until the next press or a call of Init.
    /// </summary>
    public bool IsHoldCompete { get; private set; }

    protected override void OnCreated() => Init();

    public void Init() => m_IsMoveOver = IsHoldCompete = false;

    public void StopHold()
    {
        m_HoldCounter?.Stop();
        m_HoldCounter = null;
    }

    public void OnPointerDown(Pointer pointer)
    {
        StopHold();
        Init();
        m_Pointer = pointer;
        m_HoldStartPosition = pointer.Position;
        m_HoldCounter = Run(WatchHold());
    }

    /// <summary>While the finger moves, the watcher decides: a list may have begun to scroll under it.</summary>
    public void OnPointerUp(Pointer pointer)
    {
        if (pointer.Delta == default)
            OnPointerUp();
    }

    public void OnPointerUp()
    {
        // Stopping the watcher first keeps it from reporting the same tap again.
        StopHold();
        if (!IsHoldCompete && !m_IsMoveOver)
            OnShortTap?.Invoke();
    }

    IEnumerator WatchHold()
    {
        var start = Clock.Time;
        while (true)
        {
            if (Clock.Time - start > m_DetectHoldTime)
            {
                IsHoldCompete = true;
                OnHoldComplete?.Invoke();
                yield break;
            }
            // Checked before the release: a finger that moved 31 points and was lifted within the
            // same frame counts as moved, not as a tap.
            if (Vector2.Distance(m_Pointer.Position, m_HoldStartPosition) > m_ReleaseDistance)
            {
                m_IsMoveOver = true;
                yield break;
            }
            if (!Input.MouseHeld(m_Pointer.Id))
                break;
            yield return null;
        }
        OnPointerUp();
    }
}

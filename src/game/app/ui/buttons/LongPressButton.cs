using System.Collections;

namespace Brevant;

/// <summary>Reports when a finger goes down or up, and a long press. A finger that moves too far is no long press.</summary>
public class LongPressButton : Component, IPointerDown, IPointerUp
{
    float m_Seconds = 0.5f;

    /// <summary>Points of the screen.</summary>
    float m_ReleaseDistance = 30;

    Action? m_OnLongPress,
        m_OnPressDown,
        m_OnPressUp;
    RunningTask? m_Watch;

    public void Setup(Action? onLongPress, Action? onPressDown = null, Action? onPressUp = null)
    {
        m_OnLongPress = onLongPress;
        m_OnPressDown = onPressDown;
        m_OnPressUp = onPressUp;
    }

    public void OnPointerDown(Pointer pointer)
    {
        m_OnPressDown?.Invoke();
        m_Watch = Run(Watch(pointer, pointer.Position));
    }

    public void OnPointerUp(Pointer pointer)
    {
        m_Watch?.Stop();
        m_OnPressUp?.Invoke();
    }

    IEnumerator Watch(Pointer pointer, Vector2 start)
    {
        for (var held = 0f; held < m_Seconds; held += Clock.RealDelta)
        {
            if (Vector2.Distance(pointer.Position, start) > m_ReleaseDistance)
                yield break;
            yield return null;
        }
        m_OnLongPress?.Invoke();
    }
}

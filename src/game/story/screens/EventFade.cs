/*
 * Fades a cover for several users who share one count. Only the step from 0 to 1 closes it, and
 * only an `In` that leaves the count at 0 opens it; other calls get their callback at once, even
 * while the cover still moves.
 */
using System.Collections;

namespace Brevant;

/// <summary>A cover for the templates of events. Several may close it at once: it opens when the last of them does.</summary>
public class EventFade : Component
{
    CanvasGroup m_CanvasGroup;
    Image m_Renderer;
    int m_fadeOutCount;

    public bool IsOut() => m_fadeOutCount > 0;

    public void Out(float length, Color color, Action? onComplete = null)
    {
        if (++m_fadeOutCount == 1)
            Begin(length, color, 0, 1, onComplete);
        else
            onComplete?.Invoke();
    }

    public void In(float length, Color color, Action? onComplete = null)
    {
        // Stops at 0, so that a surplus `In` can't make the next `Out` miss the step to 1.
        m_fadeOutCount = Math.Max(0, m_fadeOutCount - 1);
        if (m_fadeOutCount == 0)
            Begin(length, color, 1, 0, onComplete);
        else
            onComplete?.Invoke();
    }

    void Begin(float length, Color color, float from, float to, Action? onComplete)
    {
        // Cuts off a fade under way, whose `onComplete` then isn't called.
        StopTasks();
        Run(Run(length, color, from, to, onComplete));
    }

    public IEnumerator Run(float length, Color color, float from, float to, Action? onComplete)
    {
        m_Renderer.Color = color;
        for (var start = Clock.Time; Clock.Time < start + length; )
        {
            m_CanvasGroup.Alpha = float.Lerp(from, to, (Clock.Time - start) / length);
            yield return null;
        }
        m_CanvasGroup.Alpha = to;
        onComplete?.Invoke();
    }
}

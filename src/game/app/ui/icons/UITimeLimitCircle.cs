/*
 * Counts seconds down in a text and a filled circle. SetUp shows the full time but leaves it
 * standing; StartCountDown then makes OnFrame redraw it until it runs out. Stop clears the time,
 * so another run needs SetUp first.
 */
namespace Brevant;

/// <summary>Seconds that run out, as a number in a circle.</summary>
public class UITimeLimitCircle : Component
{
    Image m_TimeLimitCircle;
    Text m_TimeLimitText;
    float m_TimeLimitSec;
    float m_StartTime;
    bool m_IsActive;
    int? m_ShownSec;

    public Action? OnTimeUp;

    protected override void OnFirstFrame()
    {
        // A time that was set before this first frame runs on.
        if (m_TimeLimitSec <= 0)
            Stop();
    }

    protected override void OnFrame()
    {
        if (!m_IsActive)
            return;
        var left = m_TimeLimitSec - (Clock.Time - m_StartTime);
        Show(left, left / m_TimeLimitSec);
        if (left > 0)
            return;
        // Stops before the callback, so that a handler may call SetUp and StartCountDown without
        // having its new time cleared.
        Stop();
        OnTimeUp?.Invoke();
    }

    public void SetUp(float timeLimit_sec)
    {
        m_TimeLimitSec = timeLimit_sec;
        m_IsActive = false;
        Show(timeLimit_sec, 1);
    }

    public void StartCountDown()
    {
        if (m_TimeLimitSec <= 0)
            return;
        m_StartTime = Clock.Time;
        m_IsActive = true;
    }

    public void Stop()
    {
        m_IsActive = false;
        m_TimeLimitSec = 0;
        Show(0, 0);
    }

    void Show(float seconds, float fill)
    {
        var shown = (int)seconds;
        // The text changes only with the whole second, cut off: 2.9 shows as 2.
        if (m_ShownSec != shown)
            m_TimeLimitText.Value = shown.ToString();
        m_ShownSec = shown;
        m_TimeLimitCircle.FillAmount = fill;
    }
}

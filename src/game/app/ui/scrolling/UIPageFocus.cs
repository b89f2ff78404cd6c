using System.Collections;

namespace Brevant;

/// <summary>Moves a row of pages so that one of them lies where the first one lay.</summary>
public class UIPageFocus : Component
{
    const float Near = 0.01f;

    /// <summary>Distance from page to page.</summary>
    float m_Size = 500;
    bool m_IsHorizontal = true;

    /// <summary>The share of the remaining distance that each frame covers.</summary>
    float m_Speed = 0.4f;
    Vector2 m_Position;
    RunningTask? m_MovingAnimation;

    protected override void OnCreated() => ResetPosition();

    /// <summary>Takes the place where the row lies now as the first page's.</summary>
    public void ResetPosition() => m_Position = Box.Anchored;

    public Vector2 GetPosition(int index) =>
        m_IsHorizontal
            ? new Vector2(m_Position.X + m_Size * index, Box.Anchored.Y)
            : new Vector2(Box.Anchored.X, m_Position.Y + m_Size * index);

    public void Focus(int index)
    {
        Clear();
        m_MovingAnimation = Run(MoveTo(GetPosition(index)));
    }

    /// <summary>Starts at one page, whatever shows now.</summary>
    public void Focus(int from, int to)
    {
        Box.Anchored = GetPosition(from);
        Focus(to);
    }

    /// <summary>Ends the movement at its present place.</summary>
    public void Clear()
    {
        m_MovingAnimation?.Stop();
        m_MovingAnimation = null;
    }

    IEnumerator MoveTo(Vector2 target)
    {
        while (Vector2.DistanceSquared(Box.Anchored, target) > Near)
        {
            Box.Anchored = Vector2.Lerp(Box.Anchored, target, m_Speed);
            yield return null;
        }
        Box.Anchored = target;
        m_MovingAnimation = null;
    }
}

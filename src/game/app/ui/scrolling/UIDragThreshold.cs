namespace Brevant;

/// <summary>A drag that goes one way only: sideways or upwards, as it began. All distances are units of the canvas.</summary>
public class UIDragThreshold : Component, IDragStart, IDrag, IDragEnd
{
    public enum ScrollMode
    {
        Default = 0,
        Horizontal = 1,
        Vertical = 2,
    }

    /// <summary>How far a finger goes before it counts.</summary>
    Vector2 m_Threshold = new(100);
    ScrollMode m_ScrollMode;
    Vector2 m_DragPos;

    /// <summary>Where the way was decided.</summary>
    Vector2 m_DragBeginPos;
    Action<bool>? m_OnBegin;
    Action<bool, float>? m_OnDrag;
    Action<bool, float>? m_OnEnd;

    /// <summary>Sets the callbacks; their bool is true for a horizontal drag. `onDrag` gets each step, `onEnd` the whole distance.</summary>
    public void Setup(Action<bool>? onBegin, Action<bool, float>? onDrag, Action<bool, float>? onEnd)
    {
        m_OnBegin = onBegin;
        m_OnDrag = onDrag;
        m_OnEnd = onEnd;
    }

    public void OnDragStart(Pointer pointer) => m_DragPos = OnCanvas(pointer.PressPosition);

    public void OnDrag(Pointer pointer)
    {
        var place = OnCanvas(pointer.Position);
        var way = place - m_DragPos;
        if (m_ScrollMode == ScrollMode.Default)
        {
            if (Math.Abs(way.X) > m_Threshold.X)
                m_ScrollMode = ScrollMode.Horizontal;
            else if (Math.Abs(way.Y) > m_Threshold.Y)
                m_ScrollMode = ScrollMode.Vertical;
            else
                return;
            m_DragPos = m_DragBeginPos = place;
            m_OnBegin?.Invoke(m_ScrollMode == ScrollMode.Horizontal);
            return;
        }
        m_DragPos = place;
        m_OnDrag?.Invoke(m_ScrollMode == ScrollMode.Horizontal, Along(way));
    }

    public void OnDragEnd(Pointer pointer)
    {
        var (mode, way) = (m_ScrollMode, Along(OnCanvas(pointer.Position) - m_DragBeginPos));
        m_ScrollMode = ScrollMode.Default;
        if (mode != ScrollMode.Default)
            m_OnEnd?.Invoke(mode == ScrollMode.Horizontal, way);
    }

    float Along(Vector2 way) => m_ScrollMode == ScrollMode.Horizontal ? way.X : way.Y;

    Vector2 OnCanvas(Vector2 screenPoint) =>
        Object.GetInParents<Canvas>(inactiveToo: true) is { } canvas
            ? screenPoint * canvas.Box.Size / new Vector2(Screen.Width, Screen.Height)
            : screenPoint;
}

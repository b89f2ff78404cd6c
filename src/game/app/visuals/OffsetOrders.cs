/*
 * Adds a fixed offset to a canvas's sorting order and lets each subclass write the sum to its own
 * kind of target. This happens on the first frame and at each later call of `Apply`, as nothing
 * here watches the canvas.
 */
namespace Brevant;

/// <summary>Draws something always so far before or behind a canvas. `Apply` it again when that canvas has moved.</summary>
public abstract class OffsetOrder : Component
{
    Canvas? m_Parent;
    int m_Offset;

    protected override void OnFirstFrame() => Apply();

    public void Apply()
    {
        // A canvas at 10 with an offset of -1 gives 9; without a canvas the target keeps its
        // order.
        if (m_Parent.Exists())
            SetOrder(m_Parent.SortingOrder + m_Offset);
    }

    /// <summary>
    /// Gets the finished sum, so subclasses must not add the offset again.
    /// </summary>
    protected abstract void SetOrder(int order);
}

public class CanvasOffsetOrder : OffsetOrder
{
    Canvas? m_Canvas;

    protected override void SetOrder(int order)
    {
        if (m_Canvas.Exists())
            m_Canvas.SortingOrder = order;
    }
}

public class ParticleOffsetOrder : OffsetOrder
{
    Particles? m_Particle;

    protected override void SetOrder(int order)
    {
        if (m_Particle.Exists())
            m_Particle.SortingOrder = order;
    }
}

public class SpriteRendererOffsetOrder : OffsetOrder
{
    SpriteRenderer? m_Renderer;

    protected override void SetOrder(int order)
    {
        if (m_Renderer.Exists())
            m_Renderer.SortingOrder = order;
    }
}

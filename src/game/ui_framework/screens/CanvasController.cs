namespace Brevant.UI;

/// <summary>Gives a canvas the game's UI camera and its place among the others: a band and an offset in it, for all canvases alike.</summary>
public class CanvasController : Component
{
    CanvasSortingOrder m_SortingOrder = CanvasSortingOrder.Scene;
    int m_Offset;
    CanvasKind m_Mode = CanvasKind.Camera;
    Camera? m_Camera;

    /// <summary>Renderers below the canvas, which are sorted among the canvases with it.</summary>
    readonly List<Renderer> m_rendererList = [];

    public CanvasSortingOrder SortingOrder => m_SortingOrder;
    public int Offset => m_Offset;
    public CanvasKind RenderMode => Object.TryGet<Canvas>(out var canvas) ? canvas.Kind : m_Mode;

    /// <summary>Called with the order whenever that is applied.</summary>
    public Action<int>? OnSetSortingOrder { get; set; }

    protected override void OnCreated()
    {
        if (Object.Get<Canvas>() is not null)
            Object.GetOrAdd<CanvasAdjuster>();
        SetRenderMode(m_Mode);
        Refresh();
    }

    // Waits for the first frame, since the managers' own canvases are there before the UI manager.
    protected override void OnFirstFrame() => SetRenderMode(m_Mode);

    public void SetRenderMode(CanvasKind mode)
    {
        m_Mode = mode;
        if (!Object.TryGet<Canvas>(out var canvas))
            return;
        canvas.Kind = mode;
        if (mode != CanvasKind.Camera)
            return;
        if (!m_Camera.Exists() && UIManager.IsValid())
            m_Camera = UIManager.I.UIMainCamera;
        canvas.Camera = m_Camera;
    }

    public void SetSortingOrder(CanvasSortingOrder order, int offset)
    {
        m_SortingOrder = order;
        m_Offset = offset;
        if (!Object.TryGet<Canvas>(out var canvas))
            return;
        canvas.SortingOrder = (int)order + offset;
        foreach (var renderer in m_rendererList)
            if (renderer.Exists())
                renderer.SortingOrder = canvas.SortingOrder;
        OnSetSortingOrder?.Invoke(canvas.SortingOrder);
    }

    /// <summary>Applies the order also to renderers that joined.</summary>
    public void Refresh() => Refresh(m_SortingOrder, m_Offset);

    public void Refresh(CanvasSortingOrder order, int offset)
    {
        Object.GetAllInChildren(inactiveToo: true, m_rendererList);
        SetSortingOrder(order, offset);
    }

    public void ChangeCamera(Camera camera)
    {
        m_Camera = camera;
        SetRenderMode(m_Mode);
    }
}

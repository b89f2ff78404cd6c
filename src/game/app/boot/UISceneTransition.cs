using Brevant.UI;
using Quorix;
using Quorix.FutureEx;

namespace Brevant;

/// <summary>The cover itself: a template whose animator knows the triggers "TriggerOut" and "TriggerIn" and tells "out_complete", "in_complete" and, for a sound, "startSE".</summary>
public class UISceneTransition : Component
{
    Animator? m_animator;
    CanvasController? m_CanvasController;

    /// <summary>Objects that are drawn in front of or behind the cover's own canvas.</summary>
    OffsetOrder[] m_OffsetOrders = [];
    SortingGroup? m_SortingGroup;
    Action? m_OnOut;
    Action? m_OnIn;

    public static IFuture<UISceneTransition> Create(string assetPath, string assetName, Transform? parent) =>
        ResourceManager
            .I.Load<SceneObject>(assetPath, assetName)
            .ManualHandling()
            .Concat(template => template.Copy(parent?.Object).Add<UISceneTransition>());

    public void Init(Action onOutScene, Action onInScene, Action? onStartSE, CanvasSortingOrder order, int orderOffset)
    {
        m_CanvasController = Object.Get<CanvasController>();
        m_SortingGroup = Object.Get<SortingGroup>();
        m_OffsetOrders = [.. Object.GetAllInChildren<OffsetOrder>(inactiveToo: true)];
        SetOrder(order, orderOffset);
        if (Object.GetInChildren<AnimTriggerReceiver>(true) is not { } receiver)
            return;
        m_animator = receiver.Object.Get<Animator>();
        receiver.Register("in_complete", () =>
        {
            onInScene();
            m_OnIn?.Invoke();
        });
        receiver.Register("out_complete", () =>
        {
            onOutScene();
            m_OnOut?.Invoke();
        });
        receiver.Register("startSE", onStartSE);
    }

    public void SetOrder(CanvasSortingOrder order, int offset)
    {
        m_CanvasController?.SetSortingOrder(order, offset);
        foreach (var follower in m_OffsetOrders)
            follower.Apply();
        m_SortingGroup?.SortingOrder = (int)order + offset;
    }

    /// <summary>Where nobody sees it, it is in no finger's way either.</summary>
    public void SetLayer(int layer)
    {
        Object.SetLayer(layer, true);
        if (Object.Get<Canvas>() is { } canvas)
            canvas.Enabled = layer != (int)Layer.Hide;
    }

    public void StartOut(Action onOut)
    {
        m_OnOut = onOut;
        m_animator?.SetTrigger("TriggerOut");
    }

    public void StartIn(Action onIn)
    {
        m_OnIn = onIn;
        m_animator?.SetTrigger("TriggerIn");
    }
}

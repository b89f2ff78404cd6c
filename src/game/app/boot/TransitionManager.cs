using Quorix;

namespace Brevant;

/// <summary>Covers and uncovers the screen for whoever asks. Of overlapping requests the player sees one cover: the first `RequestOut` and the `RequestIn` that balances it are animated.</summary>
public class TransitionManager : Singleton<TransitionManager>
{
    public const string Trainsition_Path = "Map/Transition/";
    public const string Transition_Name_MapBattle = "ui_transition_mapBattle";
    public const string Transition_Name_PellGatePink = "ui_transition_pellGate_pink";
    public const string Transition_Name_PellGateBlue = "ui_transition_pellGate_blue";
    public const string Transition_Name_PellGateGreen = "ui_transition_pellGate_green";

    /// <summary>`Config` is null for a request to uncover.</summary>
    record Request(SceneTransitionConfig? Config, Future<bool> Process);

    readonly Queue<Request> m_processQueue = [];
    TransitionController? m_controller;
    int m_outCount;

    /// <summary>The settings of the latest request.</summary>
    public SceneTransitionConfig? CurrentConfig { get; private set; }

    /// <summary>True while the cover is animated.</summary>
    public bool IsFading { get; private set; }

    /// <summary>True from the start of the cover until it is gone.</summary>
    public bool IsTransitioning => m_controller is not null;
    public event Action? OnStartOutEvent;
    public event Action? OnStartInEvent;
    public event Action? OnCompleteInEvent;

    /// <summary>Succeeds when the screen is covered. With `overwriteOrderAndBlock` a cover that is already up takes this order, and blocks input as this one wants.</summary>
    public IFuture<bool> RequestOut(SceneTransitionConfig param, bool overwriteOrderAndBlock = false)
    {
        CurrentConfig = param;
        m_controller?.AddConfig(param);
        var process = Enqueue(param);
        if (!overwriteOrderAndBlock)
            return process;
        SetOrder(param.Order, param.OrderOffset);
        SetBlockUI(param.IsBlockUI);
        return process;
    }

    /// <summary>Succeeds when the screen is uncovered, or when others still need the cover.</summary>
    public IFuture<bool> RequestIn() => Enqueue(null);

    public void SetOrder(CanvasSortingOrder order, int offset) => m_controller?.SetOrder(order, offset);

    public void SetBlockUI(bool isLock) => m_controller?.SetBlockUI(isLock);

    Future<bool> Enqueue(SceneTransitionConfig? config)
    {
        var request = new Request(config, new Future<bool>());
        m_processQueue.Enqueue(request);
        return request.Process;
    }

    // One request a frame, in their order.
    protected override void OnFrame()
    {
        if (IsFading || !m_processQueue.TryPeek(out var head))
            return;
        if (head.Config is not null)
            ProcessOut(head.Config);
        else
            ProcessIn();
    }

    void ProcessOut(SceneTransitionConfig config)
    {
        if (m_outCount++ > 0)
        {
            Complete();
            return;
        }
        m_controller = TransitionController.Create(config);
        IsFading = true;
        OnStartOutEvent?.Invoke();
        Watch(SafeCoroutine.Start(this, m_controller.RequestOut()), Complete);
    }

    void ProcessIn()
    {
        var isLast = m_outCount == 1;
        m_outCount = Math.Max(0, m_outCount - 1);
        if (!isLast)
        {
            Complete();
            return;
        }
        IsFading = true;
        OnStartInEvent?.Invoke();
        Watch(SafeCoroutine.Start(this, m_controller!.RequestIn()), () =>
        {
            m_controller = null;
            Complete();
            OnCompleteInEvent?.Invoke();
        });
    }

    // A cover that fails is dropped, so that the game goes on without it.
    void Watch(SafeCoroutine task, Action onEnd)
    {
        task.OnSuccess += onEnd;
        task.OnError += error =>
        {
            AppLog.Transition.Error("{0}", error);
            m_controller?.Abort();
            onEnd();
        };
    }

    void Complete()
    {
        IsFading = false;
        m_processQueue.Dequeue().Process.Success(true);
    }
}

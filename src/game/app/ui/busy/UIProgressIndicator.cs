using System.Collections;
using Brevant.UI;
using Quorix;

namespace Brevant;

/// <summary>The sign that the game is busy. Requests to the server, loads and downloads show it by themselves; whoever takes long otherwise holds a handle.</summary>
public partial class UIProgressIndicator : Component
{
    UIProgressIndicatorParts m_loading;
    UIProgressIndicatorParts m_connecting;
    CanvasGroup m_ConnectingGroup;
    UIProgressAssetLoading m_progress;
    UILoadingAssert? m_LoadingAssert;

    /// <summary>One for each request that shows.</summary>
    readonly Queue<IDisposable> m_request = [];
    AssetBundeLoadProgress? m_AssetBundeLoadProgress;

    /// <summary>Seconds. Most answers and small files come sooner: then no sign flashes up. Input is blocked at once all the same.</summary>
    const float SignDelay = 0.4f;
    float m_ConnectingSeconds;
    RunningTask? m_ShowingProgress;

    /// <summary>True while a big download shows its progress bar.</summary>
    protected bool IsShowProgress { get; private set; }

    protected override void OnCreated()
    {
        m_AssetBundeLoadProgress = new AssetBundeLoadProgress(this);
        m_connecting.SetOnEnd(m_loading.Resume);
        m_LoadingAssert?.Initialize();
        if (NetworkManager.IsValid())
        {
            NetworkManager.I.OnBeginRequest += OnBeginRequest;
            NetworkManager.I.OnEndRequest += OnEndRequest;
        }
        if (!ResourceManager.IsValid())
            return;
        ResourceManager.I.OnPreDownloadStart += OnPreDownloadStart;
        ResourceManager.I.OnPreDownloadProgress += m_progress.Progress;
        ResourceManager.I.OnPreDownloadEnd += OnPreDownloadEnd;
        ResourceManager.I.AddLoadHandler(m_AssetBundeLoadProgress);
    }

    protected override void OnDestroyed()
    {
        if (NetworkManager.IsValid())
        {
            NetworkManager.I.OnBeginRequest -= OnBeginRequest;
            NetworkManager.I.OnEndRequest -= OnEndRequest;
        }
        if (!ResourceManager.IsValid() || m_AssetBundeLoadProgress is null)
            return;
        ResourceManager.I.OnPreDownloadStart -= OnPreDownloadStart;
        ResourceManager.I.OnPreDownloadProgress -= m_progress.Progress;
        ResourceManager.I.OnPreDownloadEnd -= OnPreDownloadEnd;
        ResourceManager.I.RemoveLoadHandler(m_AssetBundeLoadProgress);
    }

    protected override void OnLateFrame()
    {
        m_AssetBundeLoadProgress?.OnLateFrame();
        m_ConnectingSeconds = m_connecting.IsShow ? m_ConnectingSeconds + Clock.RealDelta : 0;
        m_ConnectingGroup.Alpha = m_ConnectingSeconds < SignDelay || IsGateClosed || IsAsked ? 0 : 1;
    }

    /// <summary>True while a gate between two scenes is closed: it has a sign of its own, and tips in this one's place. A story that comes before the gate opens hides it.</summary>
    static bool IsGateClosed
    {
        get
        {
            var gate = SceneObject.FindAny<UISceneTransition>()?.Object;
            if (gate?.Layer == (int)Layer.Hide)
                return false;
            return TransitionManager.IsValid() && TransitionManager.I.IsTransitioning
                || gate?.GetInChildren<TipsController>(true) is not null;
        }
    }

    /// <summary>True while an error dialog is open: the sign would cover its text, since the failed request lasts until then.</summary>
    static bool IsAsked => UIManager.IsValid() && UIManager.I.HasSystemDialog;

    /// <summary>Shows that something loads. This sign gives way to the one for requests.</summary>
    public LockHandle ShowLoading()
    {
        var handle = m_loading.HandledLock();
        if (m_connecting.IsShow)
            m_loading.Pause();
        return handle;
    }

    /// <summary>Shows that the game talks to a server, with all input blocked if asked.</summary>
    public IDisposable ShowConnecting(bool isBlockUI)
    {
        m_loading.Pause();
        var handle = m_connecting.HandledLock();
        return isBlockUI && InputManager.IsValid()
            ? CombineDisposable.Combine(handle, InputManager.I.UIBlocker.HandledLock())
            : handle;
    }

    public void SetSortOrderLoading(int order) => Object.Get<Canvas>()!.SortingOrder = order;

    /// <summary>Moves all of it to another camera.</summary>
    public void ChangeLayer(int order, Layer layer, Camera uiCamera)
    {
        SetSortOrderLoading(order);
        Object.SetLayer((int)layer, true);
        Object.Get<CanvasController>()!.ChangeCamera(uiCamera);
    }

    void OnBeginRequest(ShowConnectingOption option)
    {
        if (option != ShowConnectingOption.None)
            m_request.Enqueue(ShowConnecting(option == ShowConnectingOption.BlockAndShow));
    }

    void OnEndRequest(ShowConnectingOption option)
    {
        if (option != ShowConnectingOption.None && m_request.TryDequeue(out var handle))
            handle.Dispose();
    }

    void OnPreDownloadStart()
    {
        IsShowProgress = true;
        m_ShowingProgress = Run(ShowProgress());
    }

    IEnumerator ShowProgress()
    {
        if (!m_progress.IsShow)
            yield return WaitFor.RealSeconds(SignDelay);
        m_progress.Show();
        if (UIManager.IsValid() && !UIManager.I.IsLoadingFromOpMovie)
            m_LoadingAssert?.Show();
    }

    void OnPreDownloadEnd()
    {
        IsShowProgress = false;
        m_ShowingProgress?.Stop();
        m_progress.Hide();
        m_LoadingAssert?.Hide();
    }
}

using Quorix;

namespace Brevant;

/// The sign that the game is busy. Requests to the server show it by themselves; whoever takes long otherwise holds a handle.
public class UIProgressIndicator : Component
{
    UIProgressIndicatorParts m_loading;
    UIProgressIndicatorParts m_connecting;

    /// One for each request that shows.
    readonly Queue<IDisposable> m_request = [];

    protected override void OnCreated()
    {
        m_connecting.SetOnEnd(m_loading.Resume);
        if (!NetworkManager.IsValid()) return;
        NetworkManager.I.OnBeginRequest += OnBeginRequest;
        NetworkManager.I.OnEndRequest += OnEndRequest;
    }

    protected override void OnDestroyed()
    {
        if (!NetworkManager.IsValid()) return;
        NetworkManager.I.OnBeginRequest -= OnBeginRequest;
        NetworkManager.I.OnEndRequest -= OnEndRequest;
    }

    /// Loading; it gives way to the other sign.
    public LockHandle ShowLoading()
    {
        var handle = m_loading.HandledLock();
        if (m_connecting.IsShow) m_loading.Pause();
        return handle;
    }

    /// Talking to a server, with all input blocked if asked.
    public IDisposable ShowConnecting(bool isBlockUI)
    {
        m_loading.Pause();
        var handle = m_connecting.HandledLock();
        return isBlockUI && InputManager.IsValid() ? CombineDisposable.Combine(handle, InputManager.I.UIBlocker.HandledLock()) : handle;
    }

    void OnBeginRequest(ShowConnectingOption option)
    {
        if (option != ShowConnectingOption.None) m_request.Enqueue(ShowConnecting(option == ShowConnectingOption.BlockAndShow));
    }

    void OnEndRequest(ShowConnectingOption option)
    {
        if (option != ShowConnectingOption.None && m_request.TryDequeue(out var handle)) handle.Dispose();
    }
}

using Quorix.SimpleEvent;

namespace Brevant.Realtime.OneOnOne;

/// <summary>A game's own camera. It draws only while it has something to draw into, and hands that to the monitor.</summary>
public abstract class ScreenCamera<T> : StagePart<T>
    where T : class
{
    Camera m_Camera;
    RenderTexture? m_ScreenTexture;

    /// <summary>Sets the monitor's texture; null clears it.</summary>
    protected abstract void TellMonitor(IDispatcher dispatcher, RenderTexture? texture);

    public void CreateRenderTexture(int w, int h)
    {
        m_ScreenTexture = new RenderTexture(w, h);
        SetRenderTexture(m_ScreenTexture);
        if (m_Dispatcher is not null)
            TellMonitor(m_Dispatcher, m_ScreenTexture);
    }

    public void SetRenderTexture(RenderTexture? renderTexture)
    {
        m_Camera.Target = renderTexture;
        m_Camera.Enabled = renderTexture is not null;
    }

    protected void Release()
    {
        if (m_ScreenTexture is null)
            return;
        if (m_Dispatcher is not null)
            TellMonitor(m_Dispatcher, null);
        SetRenderTexture(null);
        m_ScreenTexture.Free();
        m_ScreenTexture = null;
    }

    protected override void OnDestroyed()
    {
        Release();
        base.OnDestroyed();
    }
}

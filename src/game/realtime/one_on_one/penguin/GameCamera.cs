using Brevant.Live.Service;
using Brevant.Realtime.OneOnOne;
using Quorix.SimpleEvent;

namespace Brevant.Realtime.Penguin;

/// <summary>Looks at the floe along z, so that the lever's directions match the picture.</summary>
public class GameCamera : ScreenCamera<PenguinSyncCameraInfo>
{
    public enum ReceiveEvent
    {
        ReleaseTexture = 0,
    }

    public void Init(IDispatcher dispatcher) => Listen(dispatcher);

    protected override void TellMonitor(IDispatcher dispatcher, RenderTexture? texture) =>
        dispatcher.Dispatch(GameMonitor.ReceiveEvent.SetTexture, texture);

    [EventHandler(ReceiveEvent.ReleaseTexture)]
    void ReleaseRenderTexture() => Release();
}

using Brevant.Live.Service;
using Brevant.Realtime.OneOnOne;
using Quorix.SimpleEvent;

namespace Brevant.Realtime.Fruits;

/// <summary>Looks at the bowl along z, so that the lever's directions match the picture.</summary>
public class GameCamera : ScreenCamera<FruitsSyncCameraInfo>
{
    public enum ReceiveEvent
    {
        ReleaseTexture = 0,
    }

    public void Bind(IDispatcher dispatcher) => Listen(dispatcher);

    protected override void TellMonitor(IDispatcher dispatcher, RenderTexture? texture) =>
        dispatcher.Dispatch(GameMonitor.ReceiveEvent.SetTexture, texture);

    [EventHandler(ReceiveEvent.ReleaseTexture)]
    void ReleaseRenderTexture() => Release();
}

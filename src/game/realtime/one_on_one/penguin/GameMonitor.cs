/*
 * Shows the camera's picture and the names of both sides, driven by events that arrive once Init
 * has subscribed it to the dispatcher.
 */
using Brevant.Live.Service;
using Brevant.Realtime.OneOnOne;
using Quorix.SimpleEvent;

namespace Brevant.Realtime.Penguin;

/// <summary>Shows what the game's camera sees, and who plays.</summary>
public class GameMonitor : StagePart<PenguinSyncMonitorInfo>
{
    public enum ReceiveEvent
    {
        SetTexture = 0,
        SetVsInfo = 1,
        DeactiveVsInfo = 2,
        SwapCharacter = 3,
        Controll = 4,
    }

    public record VsParam(string ActorName, string PlayerName);

    Picture m_ScreenImage;
    VsInfoUI m_VsInfoUI;

    public void Init(IDispatcher dispatcher) => Listen(dispatcher);

    [EventHandler(ReceiveEvent.SetTexture)]
    void OnSetTexture(RenderTexture? renderTexture)
    {
        m_ScreenImage.Texture = renderTexture;
        // A null texture switches the picture off, so that no empty frame is left on the screen.
        m_ScreenImage.Enabled = renderTexture is not null;
    }

    [EventHandler(ReceiveEvent.SetVsInfo)]
    void SetVsInfo(VsParam param)
    {
        // The names are filled in before the panel appears, so it never opens with old ones.
        m_VsInfoUI.Set(param.ActorName, param.PlayerName);
        m_VsInfoUI.SetActive(true);
    }

    [EventHandler(ReceiveEvent.DeactiveVsInfo)]
    void DeactiveVsInfo()
    {
        m_VsInfoUI.Set("", "");
        m_VsInfoUI.SetActive(false);
    }
}

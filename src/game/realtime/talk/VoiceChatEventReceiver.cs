using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>Follows one person in a call.</summary>
public abstract class VoiceChatEventReceiver : Component
{
    float m_MinVolume = 0.2f;
    string m_PlayerId = "";
    IDispatcher? m_Dispatcher;
    IVoiceChatPeer? m_Handler;

    public void Setup(string playerId, IDispatcher? dispatcher)
    {
        m_Dispatcher?.Unbind(this);
        m_PlayerId = playerId;
        m_Dispatcher = dispatcher;
        dispatcher?.Bind(this);
        dispatcher?.Dispatch(VoiceChat.RecvEvent.RequestPeers);
    }

    /// <summary>Called in each frame in which the speaker is heard.</summary>
    protected abstract void OnTalking();

    /// <summary>Called in each frame in which he isn't.</summary>
    protected abstract void OnStaySilent();

    [EventHandler(VoiceChat.Event.Peers)]
    void OnPeers(IEnumerable<IVoiceChatPeer> peers) => m_Handler = peers.FirstOrDefault(peer => peer.Id == m_PlayerId);

    protected override void OnFrame()
    {
        if (m_Handler is { IsTalking: true } && m_Handler.Volume > m_MinVolume)
            OnTalking();
        else
            OnStaySilent();
    }
}

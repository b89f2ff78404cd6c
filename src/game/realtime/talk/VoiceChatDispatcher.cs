/*
 * Mirrors the channel's participants in a list of peers. Update compares the two and sends the
 * list when somebody came or went; a RequestPeers event gets the same list at any time between
 * construction and Dispose. Begin and End frame that span.
 */
using Quorix.SimpleEvent;
using Quorix.VoIP;

namespace Brevant;

/// <summary>Tells the screens who is in the call, as people come and go.</summary>
public sealed class VoiceChatDispatcher : IDisposable
{
    readonly IVoiceChannel? m_Channel;
    readonly IDispatcher? m_Dispatcher;
    readonly List<VoiceChatPeer> m_PeerList = [];
    readonly HashSet<string> m_DeleteWorkList = [];

    public VoiceChatDispatcher(IVoiceChannel? channel, IDispatcher? dispatcher)
    {
        m_Channel = channel;
        m_Dispatcher = dispatcher;
        // Bound before Begin goes out, so that a screen can answer Begin with RequestPeers.
        dispatcher?.Bind(this);
        dispatcher?.Dispatch(VoiceChat.Event.Begin);
    }

    /// <summary>Called in each frame.</summary>
    public void Update()
    {
        if (m_Channel is null)
            return;
        var isChanged = false;
        m_DeleteWorkList.Clear();
        foreach (var participant in m_Channel.Participants)
        {
            // Despite its name, the set holds who is present now; peers missing from it are
            // removed below.
            m_DeleteWorkList.Add(participant.Identifier);
            if (FindPeer(participant.Identifier) is not null)
                continue;
            m_PeerList.Add(new VoiceChatPeer(participant, m_Dispatcher));
            isChanged = true;
        }
        // `|=` runs RemoveAll even if somebody was added, so one joining and one leaving in the
        // same frame make one event.
        isChanged |= m_PeerList.RemoveAll(peer => !m_DeleteWorkList.Contains(peer.Id)) > 0;
        if (isChanged)
            OnRequestPeers();
    }

    public VoiceChatPeer? FindPeer(string identifier) => m_PeerList.Find(peer => peer.Id == identifier);

    [EventHandler(VoiceChat.RecvEvent.RequestPeers)]
    void OnRequestPeers() => m_Dispatcher?.Dispatch<IEnumerable<IVoiceChatPeer>>(VoiceChat.Event.Peers, m_PeerList);

    public void Dispose()
    {
        m_Dispatcher?.Dispatch(VoiceChat.Event.End);
        m_Dispatcher?.Unbind(this);
    }
}

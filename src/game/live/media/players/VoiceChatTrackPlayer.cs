/*
 * Turns call samples into a list of peer handlers and announces who joins and leaves. Update
 * matches the sample's peers to m_PeerHandlers by id, adding, refreshing and removing. Only a
 * change of members is dispatched; talking and volume are read from the handlers, which are
 * refreshed in place. The list is also sent when RequestPeers arrives through the dispatcher.
 */
using Brevant;
using Quorix.SimpleEvent;

namespace Quorix.Pelloma.Media;

/// <summary>Tells the screens of all who watch who is in a call, and who speaks.</summary>
public sealed class VoiceChatTrackPlayer : TrackPlayer
{
    readonly List<VoiceChatPeerHandler> m_PeerHandlers = [];
    TrackDataReceiver<VoiceChatMediaData> m_Receiver;
    IDispatcher? m_Dispatcher;

    /// <summary>The argument is the peer's id.</summary>
    public event Action<string>? OnAddPeer,
        OnRemovePeer;

    public void Setup(IDispatcher? dispatcher)
    {
        m_Dispatcher = dispatcher;
        dispatcher?.Bind(this);
    }

    protected override void OnInitialize() => m_Receiver = AddReceiver<VoiceChatMediaData>();

    public override void Update()
    {
        m_Receiver.Seek(Timeline.Tick);
        // No sample or a null array leaves the peers as they are, whereas an empty array removes
        // them all.
        if (m_Receiver.Current?.Peers is not { } peers)
            return;
        var isChanged = false;
        foreach (var peer in peers)
        {
            var handler = m_PeerHandlers.Find(known => known.Id == peer.ID);
            if (handler is null)
            {
                OnAddPeer?.Invoke(peer.ID);
                m_PeerHandlers.Add(handler = new VoiceChatPeerHandler());
                isChanged = true;
            }
            // Gives a new handler its id, without which the loop below would take it for gone.
            handler.Set(peer);
        }
        // Backwards, so that RemoveAt doesn't move entries still to be checked.
        for (var i = m_PeerHandlers.Count - 1; i >= 0; i--)
        {
            var gone = m_PeerHandlers[i];
            if (Array.Exists(peers, peer => peer.ID == gone.Id))
                continue;
            OnRemovePeer?.Invoke(gone.Id);
            // Only after the event, because Id becomes empty here. Whoever still holds the handler
            // sees IsValid turn false.
            gone.Set(null);
            m_PeerHandlers.RemoveAt(i);
            isChanged = true;
        }
        if (isChanged)
            OnRequestPeers();
    }

    [EventHandler(VoiceChat.RecvEvent.RequestPeers)]
    void OnRequestPeers() => m_Dispatcher?.Dispatch<IEnumerable<IVoiceChatPeer>>(VoiceChat.Event.Peers, m_PeerHandlers);

    protected override void OnDispose() => m_Dispatcher?.Unbind(this);
}

/// <summary>A participant of a call, as described by the track's samples.</summary>
public sealed class VoiceChatPeerHandler : IVoiceChatPeer
{
    VoiceChatPeer? m_Data;

    public string Id => m_Data?.ID ?? "";
    public bool IsTalking => m_Data?.IsTalking == true;
    public float Volume => m_Data?.Volume ?? 0;

    /// <summary>False when he has left.</summary>
    public bool IsValid => m_Data is not null;

    public void Set(VoiceChatPeer? data) => m_Data = data;
}

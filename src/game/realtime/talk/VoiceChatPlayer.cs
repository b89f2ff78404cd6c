/*
 * Hands each voice frame from the game's room to the player of its speaker. A player is made at a
 * speaker's first frame, updated in each frame of the game, and disposed when the peer leaves or
 * this component is destroyed.
 */
using Brevant.Vantu;

namespace Brevant.Realtime;

/// <summary>Plays the speakers' voices to players who only listen. The voices come through the game's room.</summary>
public sealed partial class VoiceChatPlayer : Component, IDisposable
{
    readonly Dictionary<string, PlayerImpl> m_Players = [];
    MixerGroup? m_MixerGroup;

    public static VoiceChatPlayer Create() =>
        new SceneObject(nameof(VoiceChatPlayer), SoundManager.I.Object).Add<VoiceChatPlayer>();

    protected override void OnCreated()
    {
        m_MixerGroup = SoundManager.I.Mixer?.GetMixerGroup(MainMixer.Group.VOICE);
        GameSync.OnVoiceData += OnVoiceData;
        GameSync.OnRemoveGamePeer += OnRemoveGamePeer;
    }

    protected override void OnFrame()
    {
        // Without a room no more voices can come, so the component removes itself.
        if (!GameSync.IsValid)
        {
            Dispose();
            return;
        }
        foreach (var player in m_Players.Values)
            player.Update();
    }

    protected override void OnDestroyed()
    {
        // `GameSync` would otherwise go on calling a destroyed component.
        GameSync.OnVoiceData -= OnVoiceData;
        GameSync.OnRemoveGamePeer -= OnRemoveGamePeer;
        foreach (var player in m_Players.Values)
            player.Dispose();
    }

    void OnVoiceData(string id, VoiceData frame)
    {
        if (!m_Players.TryGetValue(id, out var player))
            m_Players.Add(id, player = new PlayerImpl(id, Object, m_MixerGroup));
        player.Add(frame);
    }

    void OnRemoveGamePeer(IGamePeer peer)
    {
        // The key is the identifier as text and must match the id that comes with the voice data.
        // A peer who never spoke has no player.
        if (m_Players.Remove(peer.Identifier.ToString(), out var player))
            player.Dispose();
    }

    /// <summary>
    /// Only destroys the object; the players are cleaned up in OnDestroyed.
    /// </summary>
    public void Dispose() => Object.Destroy();
}

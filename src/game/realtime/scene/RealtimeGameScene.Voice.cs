/*
 * Connects the scene to the live's voice channel and tells the player when he can't be heard. A
 * derived scene calls `JoinVoiceChat` from its hook before the service joins, because `CanTalk`
 * and `CheckVoiceChat` are read right after and depend on the session made there.
 */
using Brevant.Live.Service;
using Brevant.Realtime;
using Quorix;

namespace Brevant;

// The scene's voice chat.
public abstract partial class RealtimeGameScene<T>
{
    VoiceChatSession? m_VoiceChatSession;

    protected bool IsUseVoiceChat { get; private set; }

    /// <summary>True when the player was called, has the permission to talk, and is in the channel.</summary>
    bool CanTalk =>
        Param!.CanTalk
        && MicPermission.HasPermission
        && m_VoiceChatSession is { IsConnected: true } session
        && session.Exists();

    /// <summary>With `changeSnapshot` the game's sounds make room for voices while he talks.</summary>
    protected IFuture<bool> JoinVoiceChat(bool canTalk, bool changeSnapshot)
    {
        IsUseVoiceChat = true;
        // Without the microphone permission he still joins, but not as a speaker, and the sound
        // snapshot stays as it is.
        canTalk &= MicPermission.HasPermission;
        if (canTalk && changeSnapshot)
            SoundManager.I.ChangeSnapshot(MainMixer.Snapshot.LiveVoiceChat, 0.1f);
        m_VoiceChatSession = Object.Add<VoiceChatSession>();
        return m_VoiceChatSession.Join(
            Param!.LiveId,
            GameSync.InstanceRoomId ?? "",
            canTalk,
            Dispatcher,
            $"{GameSync.SelfPeer?.Identifier}"
        );
    }

    /// <summary>
    /// Without a session there is nothing to leave, so the answer is a finished success.
    /// </summary>
    protected IFuture<bool> LeaveVoiceChat() =>
        m_VoiceChatSession.Exists() ? m_VoiceChatSession.Logout() : FutureHelper.Successed;

    /// <summary>Tells the player why he isn't heard.</summary>
    void CheckVoiceChat()
    {
        if (!IsUseVoiceChat)
            return;
        // A failed connection is reported first; the permission matters only once the channel is
        // there, and only to a player who was called.
        if (!m_VoiceChatSession.Exists() || !m_VoiceChatSession.IsConnected)
            Explain(MessageId.LiveData.VoiceChatJoinFailed, isLarge: false);
        else if (Param!.CanTalk && !MicPermission.HasPermission)
        {
            // Read before the flag is set below: the first time gives the plain message in the
            // small dialog, later times the other one in the large dialog. Without valid save data
            // each time counts as the first.
            var isExplained = SaveData.IsValid() && SaveData.I.Permission.IsMicrophoneExplained;
            if (SaveData.IsValid())
            {
                SaveData.I.Permission.SetIsMicrophoneExplained(true);
                SaveData.I.Save();
            }
            Explain(
                isExplained
                    ? MessageId.LiveData.TalkMicPermissionErrorAndroidExplained
                    : MessageId.LiveData.TalkMicPermissionErrorAndroid,
                isExplained
            );
        }
    }

    static void Explain(MessageId.LiveData message, bool isLarge) =>
        UIManager.I.UIGameStacker.Push<UICallMicPermission>(
            UICallMicPermission.AssetPath,
            new UICallMicPermission.Param
            {
                Message = MessageDataManager.I.GetMessage(message),
                UseLargeDialog = isLarge,
            }
        );
}

using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;
using VoIPChat = Quorix.VoIP.VoiceChat;

namespace Brevant.Live.Service;

/// <summary>The buttons to hang up and to mute the microphone. The microphone icon shakes while the player speaks.</summary>
public sealed class CallControls : Component
{
    public const string AssetPath = "UI/RealTimeCommon/UICallControls";

    /// <summary>Without a voice there is nothing to turn off.</summary>
    SceneObject m_Microphone;
    SceneObject m_MutedSign;
    Button m_MuteButton,
        m_HangUpButton;
    VoiceChatEventReceiver m_Voice;

    /// <param name="voice">The player's id within the call; none when he doesn't talk.</param>
    public static IFuture<CallControls> Create(
        Transform parent,
        IDispatcher? dispatcher,
        string? voice,
        Action hangUp
    ) =>
        UIManager
            .I.CreateUI<CallControls>(AssetPath, parent)
            .ObserveSuccess(controls => controls.Setup(dispatcher, voice, hangUp));

    public void Setup(IDispatcher? dispatcher, string? voice, Action hangUp)
    {
        m_HangUpButton.Clicked += hangUp;
        m_MuteButton.Clicked += () => Mute(!VoIPChat.AudioDevices.InputMute);
        m_Microphone.ActiveSelf = voice is not null;
        m_MutedSign.ActiveSelf = false;
        if (voice is not null)
            m_Voice.Setup(voice, dispatcher);
    }

    void Mute(bool isMuted) => m_MutedSign.ActiveSelf = VoIPChat.AudioDevices.InputMute = isMuted;
}

using Parlo;
using Quorix.Plugins;

namespace Quorix.VoIP;

/// <summary>The phone's own part in voice chat: its audio mode, and whether it cancels echoes itself. Then the voice client doesn't.</summary>
public sealed class AndroidAudioManagerHelper(VoiceClient? client = null) : IDisposable
{
    PhoneObject? m_Wapper = new("com.parlo.quorixextension.AndroidAudioManagerHelper", AndroidUtility.Activity);
    bool m_ChangeVoiceChatMode;
    int m_Mode;

    public int getMode => m_Wapper?.Call<int>("getMode") ?? 0;
    public bool IsAvailableAEC => m_Wapper?.Call<bool>("isAvailableAEC") ?? false;
    public bool IsHeadsetOn => m_Wapper?.Call<bool>("isHeadsetOn") ?? false;

    public void StartVoiceChatMode()
    {
        m_Wapper?.Call("startVoiceChatMode");
        m_Mode = getMode;
        m_ChangeVoiceChatMode = IsAvailableAEC;
    }

    public void StartBluetoothMic() => m_Wapper?.Call("startBluetoothMic");

    /// <summary>Follows headsets that come and go: with them, the audio mode changes.</summary>
    public void Update()
    {
        if (!m_ChangeVoiceChatMode || getMode is var mode && mode == m_Mode)
            return;
        m_Mode = mode;
        ChangeAec(!IsHeadsetOn && IsAvailableAEC);
    }

    public void ChangeAec(bool platformAecEnabled)
    {
        client?.EchoCancellation = !platformAecEnabled;
    }

    public void Dispose()
    {
        m_Wapper?.Call("close");
        m_Wapper?.Dispose();
        m_Wapper = null;
    }
}

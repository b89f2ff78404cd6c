namespace Brevant.DesktopPhone;

/// <summary>A desktop has no voice mode, no echo canceller of its own, and tells nobody whether its sound goes to a headset.</summary>
public sealed class AudioManagerHelper(PlayerActivity activity)
{
    public PlayerActivity Activity { get; } = activity;

    public int GetMode() => 0;

    public bool IsAvailableAEC() => false;

    public bool IsHeadsetOn() => false;

    public void StartVoiceChatMode() { }

    public void StartBluetoothMic() { }

    public void Close() { }
}

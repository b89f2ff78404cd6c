namespace Quorix.AudioStream;

/// <summary>Hertz.</summary>
public enum SamplingRate
{
    Sampling08000 = 8000,
    Sampling12000 = 12000,
    Sampling16000 = 16000,
    Sampling24000 = 24000,
    Sampling48000 = 48000,
}

public enum Channel
{
    Mono = 1,
    Stereo = 2,
}

/// <summary>The form of a stream of samples.</summary>
public sealed class AudioInfo
{
    public SamplingRate SamplingRate { get; set; }
    public Channel Channel { get; set; }

    /// <summary>Milliseconds.</summary>
    public int FrameSize { get; set; } = 20;

    /// <summary>True when packets also carry data to restore a lost packet before them.</summary>
    public bool ForwardErrorCorrection { get; set; }

    public override string ToString() =>
        $"[AudioInfo] SamplingRate:{SamplingRate}, Channel:{Channel}, FrameSize:{FrameSize}";
}

namespace Parlo;

/// <summary>The microphones or loudspeakers of this machine, and how voice uses them.</summary>
public abstract class VoiceDevices
{
    string[] available = [];

    public bool Muted { get; set; }

    /// <summary>-50 to 50.</summary>
    public int VolumeAdjustment { get; set; }
    public string? ActiveName { get; private set; }
    internal float Gain => Muted ? 0 : MathF.Pow(2, VolumeAdjustment / 25f);

    /// <summary>The names of all that are there now.</summary>
    public string[] Refresh()
    {
        available = Look();
        ActiveName ??= available.FirstOrDefault();
        return available;
    }

    /// <summary>Selects a device. False when there is none of that name.</summary>
    public bool SetActive(string name)
    {
        if (!available.Contains(name) && !Refresh().Contains(name))
            return false;
        ActiveName = name;
        return true;
    }

    protected abstract string[] Look();
}

public sealed class InputDevices : VoiceDevices
{
    protected override string[] Look() => [.. Microphone.Devices];
}

/// <summary>Voice comes from where all other sound of the game comes from.</summary>
public sealed class OutputDevices : VoiceDevices
{
    protected override string[] Look() => ["Default"];
}

/// <summary>
/// Adds to Component just the key for requesting an environment sound.
/// </summary>
public class MapEnvironmentSoundManager : Component
{
    public enum ReceiveEvent
    {
        PlayEnvSound = 0,
    }
}

public class MapEnvironmentSoundManager
{
    public enum ReceiveEvent
    {
        PlayEnvSound = 0,
    }
}

/*
 * Carries five event keys, numbered from 0, and no behaviour.
 */
namespace Brevant;

public class SingSequenceUtil
{
    public enum Event
    {
        ChangeMixerVolume = 0,
        ChangeMixerScene = 1,
        ChangeActorSetting = 2,
        UpdateLyric = 3,
        UpdateTitle = 4,
    }
}

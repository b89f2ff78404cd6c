/*
 * Gives the sound code typed names for the mixer: SoundManager routes sounds by Group and changes
 * the mix by Snapshot, while its volume faders and SeTimeStretchControl write to a Param.
 */
namespace Brevant;

/// <summary>The names that the game's mixer file gives its groups, values and snapshots.</summary>
public static partial class MainMixer
{
    /// <summary>
    /// These numbers are not GroupTypes values: SoundManager.MixerGroups translates by position, so
    /// value 0 there plays through SE, which is 6 here.
    /// </summary>
    public enum Group
    {
        None = 0,
        Master = 1,
        CONFIG_BGM = 2,
        BGM = 3,
        CONFIG_SE = 4,
        JINGLE = 5,
        SE = 6,
        TIME_STRETCH = 7,
        UISE = 8,
        CONFIG_VOICE = 9,
        VOICE = 10,
        VOICE_USER = 11,
        VOICE_SINGER = 12,
        VOICE_RADIO = 13,
        CONFIG_GAYA = 14,
        GAYA = 15,
        CONFIG_MOVIE = 16,
        MOVIE = 17,
    }

    public enum Param
    {
        None = 0,
        ConfigBGMVolume = 1,
        ConfigGayaVolume = 2,
        ConfigMasterVolume = 3,
        ConfigMovieVolume = 4,
        ConfigSEVolume = 5,
        ConfigVoiceOnlyVolume = 6,
        ConfigVoiceVolume = 7,
        SePitchShifterFFT = 8,
        SePitchShifterPitch = 9,
        SeTimeStretchPitch = 10,
    }

    public enum Snapshot
    {
        None = 0,
        CutScene = -886470238,
        Default = -181924897,
        Live = -1017163715,
        LiveVoiceChat = 54833461,
        Map = 2093787572,
        ReverbDungeon = 1156278181,
    }
}

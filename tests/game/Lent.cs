using Brevant;
using Brevant.Audio;
using Tests.Game.Maps;

namespace Tests.Game;

/// <summary>Names what a scene, a battle or a talk has changed for a while and not given back: frame rate, volumes, muted voices, the pace of time. Empty when all is as the player chose it.</summary>
static class Lent
{
    public static string Missing(int frameRate, MainMixer.Snapshot sound)
    {
        var (option, mixer) = (SaveData.I.Option, SoundManager.I.Mixer!);
        var radio = SoundManager.I.RadioSoundController!;
        var effects = AudioUtility.VolumeToDecibel(option.SeVolume, true);
        var areVoicesHeard = radio.GetVoiceOnlyVolume() > AudioUtility.VolumeToDecibel(0, true);
        return option.CurrentAudioMode != AudioSettingMode.OutGame ? "the usual volumes"
            : Clock.Scale != 1 ? $"the usual pace, time goes at {Clock.Scale}"
            : Clock.TargetFrameRate != frameRate ? $"{frameRate} frames a second, there are {Clock.TargetFrameRate}"
            : mixer.CurrentSnapshot != sound ? $"the sound of {sound}, it is that of {mixer.CurrentSnapshot}"
            : radio.GetSEVolume() != effects ? $"effects at {effects} decibels, they have {radio.GetSEVolume()}"
            : areVoicesHeard == HudTests.RadioTalks() ? $"{(areVoicesHeard ? "the radio alone" : "people's voices")}"
            : Screen.KeepsAwake ? "a screen that may sleep"
            : "";
    }
}

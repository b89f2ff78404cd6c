namespace Brevant.Audio;

/// The sounds that are loaded.
public class SoundResourceHolder
{
    public const string BgmAssetPathFormat = "Audio/BGM/BGM_{0:D10}";
    public const string SeAssetPathFormat = "Audio/SE/SE_{0:D10}";
}

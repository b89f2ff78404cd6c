using Brevant.Audio;

namespace Brevant;

/// What a dungeon is like inside.
public class MapDungeonInsideData : DataAsset
{
    /// By day, at sunset and at night.
    [Serializable]
    public class SituationInfo
    {
        public SoundId.SE[] EnvironmentSeIds = [];
        public SoundId.SE[] EnvironmentRandomSeIds = [];
        public float EnvironmentRandomWaitTimeMin = 10;
        public float EnvironmentRandomWaitTimeMax = 30;

        /// Any but none sounds like a large room.
        public MainMixer.Snapshot SnapShot;
    }
}

namespace Brevant;

/// <summary>Look and sound of a dungeon's inside.</summary>
public class MapDungeonInsideData : DataAsset
{
    /// <summary>For the day, the sunset and the night. If there are fewer, the last one is used for the rest.</summary>
    public SituationInfo[] SituationInfos = [];

    /// <summary>The light where the sky can't be seen, which is always that of this time of the day.</summary>
    public Daytime Hour;

    public SituationInfo? InfoAt(Situation situation) =>
        SituationInfos.Length == 0 ? null : SituationInfos[Math.Min((int)situation, SituationInfos.Length - 1)];

    [Serializable]
    public class SituationInfo
    {
        /// <summary>Paths of the particles in the air, close to the robot and farther away.</summary>
        public string EnvironmentEffPath = "",
            EnvironmentFarEffPath = "";
        public SoundId.BGM BgmId = SoundId.BGM.MapDungeon;
        public SoundId.SE[] EnvironmentSeIds = [];
        public SoundId.SE[] EnvironmentRandomSeIds = [];
        public float EnvironmentRandomWaitTimeMin = 10;
        public float EnvironmentRandomWaitTimeMax = 30;

        /// <summary>The echo inside. All values but "none" sound like a large room.</summary>
        public MainMixer.Snapshot SnapShot;
    }
}

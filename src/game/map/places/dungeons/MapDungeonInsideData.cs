namespace Brevant;

/// <summary>What a dungeon is like inside.</summary>
public class MapDungeonInsideData : DataAsset
{
    /// <summary>By day, at sunset and at night; the last one also stands for those that are missing.</summary>
    public SituationInfo[] SituationInfos = [];

    /// <summary>Inside it is always this time of the day.</summary>
    public Daytime Hour;

    public SituationInfo? InfoAt(Situation situation) =>
        SituationInfos.Length == 0 ? null : SituationInfos[Math.Min((int)situation, SituationInfos.Length - 1)];

    [Serializable]
    public class SituationInfo
    {
        /// <summary>What floats in the air round the robot, and farther away.</summary>
        public string EnvironmentEffPath = "",
            EnvironmentFarEffPath = "";
        public SoundId.BGM BgmId = SoundId.BGM.MapDungeon;
        public SoundId.SE[] EnvironmentSeIds = [];
        public SoundId.SE[] EnvironmentRandomSeIds = [];
        public float EnvironmentRandomWaitTimeMin = 10;
        public float EnvironmentRandomWaitTimeMax = 30;

        /// <summary>The echo inside: any but none sounds like a large room.</summary>
        public MainMixer.Snapshot SnapShot;
    }
}

using Brevant;

/// <summary>A recorded run, which the racing machine shows while nobody plays.</summary>
public class MapMiniGameRaceDemoData : DataAsset
{
    public const string AssetPath = "Map/MiniGame/Race";
    public new const string AssetName = "DemoData";

    public enum RaceCommand
    {
        GoSign = 0,
        PlayerLeft = 1,
        PlayerRight = 2,
        EnemyPop = 3,
        ItemPop = 4,
    }

    public class RaceDemoInfo
    {
        /// <summary>The step of the run, a thirtieth of a second long, in which this happens.</summary>
        public int Frame;
        public RaceCommand CommandType;

        /// <summary>The lane of an obstacle or of coins.</summary>
        public int LaneIndex;
        public int EnemyType;
        public float EnemySpeed;
        public int ItemCount;

        /// <summary>How far before the horizon an obstacle appears.</summary>
        public float MoveDis;
    }

    /// <summary>In the order of their steps.</summary>
    public RaceDemoInfo[] RaceDemoInfoList = [];
}

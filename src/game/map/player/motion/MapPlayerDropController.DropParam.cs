using Brevant.Net;

public partial class MapPlayerDropController
{
    /// <summary>The rewards of a battle, a story or a dungeon.</summary>
    public class DropParam
    {
        public CommonItem[]? DropItem,
            BonusItem,
            RankUpItem;
        public UserRankUpParameter[]? RankUpParameter;
        public LevelUp? Level;

        /// <summary>The player's progress in collecting the gifts that the beaten enemies once were.</summary>
        public ProgressRateInfo[]? ProgressInfo;

        public bool IsRankUp => Level is { After: not null } && (Level.Before?.Level ?? 0) < Level.After.Level;
    }

    /// <summary>The experience won, and the ranks before and after it.</summary>
    public readonly record struct LevelInfo(int Exp, int Before, int After)
    {
        public bool IsRankUp => Before < After;
    }
}

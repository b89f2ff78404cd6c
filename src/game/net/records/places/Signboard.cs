/*
 * Describes a quest's signboard on the map and picks its picture.
 */
namespace Brevant.Net;

[Serializable]
public class Signboard : MapPlace
{
    public int SignboardId;
    public string AppearStartAt;
    public string AppearEndAt;
    public int QuestId;
    public QuestCategory Category;
    public QuestDifficultyLevel DifficultyLevel;

    public bool IsUniqueSignBoardCategory => Category == QuestCategory.Mystery;

    /// <summary>
    /// Enum names form the path: Mystery gives SignBoard_Mystery, another category at HARD gives
    /// SignBoard_HARD.
    /// </summary>
    public string AssetPath =>
        $"Map/Poi/SignBoard_{(IsUniqueSignBoardCategory ? Category.ToString() : DifficultyLevel.ToString())}";
}

public enum SignboardType
{
    Text = 1,
    Image = 2,
}

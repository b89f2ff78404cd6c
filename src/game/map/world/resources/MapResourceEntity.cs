/*
 * Loads the recovery spot, treasure boxes and fish, and passes each stage on to the enemies'
 * loader that it owns, so that callers deal with one object. `Load`, `Wait`, `PreDownloadList` and
 * `Dispose` each cover both loaders. In the opening its own list stays unloaded, since it names no
 * opening assets, while the enemies' loader still fetches its own.
 */
using System.Collections;

namespace Brevant;

/// <summary>Recovery spots, treasure boxes and fish; the enemies' own loader hangs on it.</summary>
public class MapResourceEntity(bool isOpening) : MapResourceLoader(isOpening)
{
    public const string RecoverySpotDownloadPath = "Map/RecoverySpot/";
    public const string TreasureBoxDownloadPath = "Map/TreasureBox/";
    public const string FishDownloadPath = "Map/Fishing/";

    /// <summary>
    /// `Get` uses the number of a `Type` as the index here, so the order must match the enum:
    /// `TreasureBoxGold` is 2 and gives `MapTreasureBox_white`.
    /// </summary>
    readonly MapAsset<SceneObject>[] m_ObjList =
    [
        new(RecoverySpotDownloadPath + "Spot"),
        new(TreasureBoxDownloadPath + "MapTreasureBox"),
        new(TreasureBoxDownloadPath + "MapTreasureBox_white"),
        new(TreasureBoxDownloadPath + "MapTreasureBox_black"),
        new(TreasureBoxDownloadPath + "MapTreasureBox_special01"),
        new(FishDownloadPath + "Fish"),
    ];

    /// <summary>Places in the list.</summary>
    public enum Type
    {
        RecoverySpot = 0,
        TreasureBox = 1,
        TreasureBoxGold = 2,
        TreasureBoxQuest = 3,
        StoneBoard = 4,
        Fish = 5,
    }

    /// <summary>
    /// Gets the same opening flag, so that both loaders choose their lists alike.
    /// </summary>
    public MapResourceEnemy EnemyResource { get; } = new(isOpening);
    public SceneObject? RecoverySpot => Get(Type.RecoverySpot);
    public SceneObject? TreasureBox => Get(Type.TreasureBox);
    public SceneObject? TreasureBoxGold => Get(Type.TreasureBoxGold);
    public SceneObject? TreasureBoxQuest => Get(Type.TreasureBoxQuest);
    public SceneObject? TreasureBoxStoneBoard => Get(Type.StoneBoard);
    public SceneObject? FishRef => Get(Type.Fish);

    protected override IEnumerable<IMapAsset> Assets => m_ObjList;

    SceneObject? Get(Type type) => m_ObjList[(int)type].Value;

    public override void Load()
    {
        base.Load();
        EnemyResource.Load();
    }

    public override IEnumerator Wait()
    {
        // Both loads have been started by now, so waiting for one after the other doesn't hold up
        // the second.
        yield return base.Wait();
        yield return EnemyResource.Wait();
    }

    public override string[] PreDownloadList() => [.. base.PreDownloadList(), .. EnemyResource.PreDownloadList()];

    public override void Dispose()
    {
        EnemyResource.Dispose();
        base.Dispose();
    }
}

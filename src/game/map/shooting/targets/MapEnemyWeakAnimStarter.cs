/// <summary>Lets each pressure point of a layout begin its round somewhere else in each battle.</summary>
public class MapEnemyWeakAnimStarter : Component
{
    /// <summary>How far from its usual place a point may begin, as a share of its round.</summary>
    const float Range = 0.375f;

    /// <summary>For each point, as a share of its round.</summary>
    public float[] AnimCenterNorm { get; set; } = [];

    public float StartOf(int point) => (AnimCenterNorm.ElementAtOrDefault(point) + 1 + Dice.Range(-Range, Range)) % 1;
}

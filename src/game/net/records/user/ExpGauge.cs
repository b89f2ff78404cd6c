namespace Brevant.Net;

/// <summary>A level, and how far it has come to the next.</summary>
[Serializable]
public class ExpGauge
{
    public int Level;

    /// <summary>In all.</summary>
    public int Exp;

    /// <summary>Where this level began.</summary>
    public int Prev;

    /// <summary>Where the next level begins.</summary>
    public int Next;

    /// <summary>The filled part of the bar, 0 to 1. The last level, which has no next one, is full.</summary>
    public float CalculateCurrentRatio() => Next == Prev ? 1 : (float)(Exp - Prev) / (Next - Prev);
}

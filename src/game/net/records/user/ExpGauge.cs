namespace Brevant.Net;

/// A level, and how far it has come to the next.
[Serializable]
public class ExpGauge
{
    public int Level;

    /// In all.
    public int Exp;

    /// Where this level began.
    public int Prev;

    /// Where the next level begins.
    public int Next;

    /// The filled part of the bar, 0 to 1. The last level, which has no next one, is full.
    public float CalculateCurrentRatio() => Next == Prev ? 1 : (float)(Exp - Prev) / (Next - Prev);
}

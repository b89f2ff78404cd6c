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
}

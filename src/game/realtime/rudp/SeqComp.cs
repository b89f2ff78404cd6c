namespace Quorix.RUDP;

/// <summary>Orders packet numbers, which begin again at 0 after the last.</summary>
public sealed class SeqComp : IComparer<uint>
{
    public static readonly SeqComp Default = new();

    public int Compare(uint a, uint b)
    {
        if (a == b)
            return 0;
        return a > b == (int)(Math.Max(a, b) - Math.Min(a, b)) > 0 ? 1 : -1;
    }
}

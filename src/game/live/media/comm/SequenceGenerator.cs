namespace Quorix.Pelloma;

/// <summary>Generates sequence numbers; thread-safe. They may overflow: `Compare` still finds the newer one.</summary>
public sealed class SequenceGenerator
{
    public const int HalfMaxValue = int.MaxValue / 2;

    readonly Lock s_LockObj = new();
    int s_Count;

    public int Gen()
    {
        lock (s_LockObj)
            return unchecked(s_Count++);
    }

    public void Reset(int next = 0)
    {
        lock (s_LockObj)
            s_Count = next;
    }

    /// <summary>Gives a number below 0 when `next` is newer.</summary>
    public static int Compare(int previous, int next) =>
        previous > HalfMaxValue && next < HalfMaxValue ? -1 : unchecked(previous - next);
}

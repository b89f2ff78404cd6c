namespace Brevant.Vantu;

/// <summary>The last commands of one sender. It repeats what isn't acknowledged every few seconds, so the newest thousands are enough.</summary>
sealed class ReceivedCommands
{
    const int Remembered = 4096;

    readonly HashSet<int> ids = [];
    readonly Queue<int> order = [];

    /// <summary>False for a repetition.</summary>
    public bool Add(int id)
    {
        if (!ids.Add(id))
            return false;
        order.Enqueue(id);
        if (order.Count > Remembered)
            ids.Remove(order.Dequeue());
        return true;
    }
}

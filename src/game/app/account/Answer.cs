using System.Collections;

namespace Brevant;

/// What a callback will bring, for a task that waits for it.
public sealed class Answer<T>
{
    bool isGiven;

    public T? Value { get; private set; }

    public void Give(T value)
    {
        Value = value;
        isGiven = true;
    }

    public IEnumerator Wait()
    {
        while (!isGiven)
            yield return null;
    }
}

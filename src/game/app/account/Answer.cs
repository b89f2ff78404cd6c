using System.Collections;

namespace Brevant;

/// <summary>Lets a task wait for the value of a callback.</summary>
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

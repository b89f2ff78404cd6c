namespace Brevant.Audio;

/// <summary>All voices for effects and speech, made once. A sound that finds none free isn't played.</summary>
public sealed class AudioObjectPool
{
    const int StackPoolNum = 30;

    readonly Stack<AudioObject> m_ObjectStack = new(StackPoolNum);
    readonly List<AudioObject> m_RentedObjects = new(StackPoolNum);

    public AudioObjectPool(SceneObject owner)
    {
        for (var i = 0; i < StackPoolNum; i++)
            m_ObjectStack.Push(new AudioObject(new SceneObject("AudioSource", owner).Add<AudioSource>()));
    }

    public AudioObject? Borrow()
    {
        if (!m_ObjectStack.TryPop(out var free))
            return null;
        m_RentedObjects.Add(free);
        return free;
    }

    /// <summary>Call it every frame, after the groups' updates: it advances fades and takes back voices whose sound has ended.</summary>
    public void UpdateRentObjects()
    {
        for (var i = m_RentedObjects.Count - 1; i >= 0; i--)
        {
            if (m_RentedObjects[i].IsPlaying)
                m_RentedObjects[i].Update();
            else
                Return(i);
        }
    }

    void Return(int index)
    {
        var ended = m_RentedObjects[index];
        m_RentedObjects.RemoveAt(index);
        ended.OwnerGroup?.NotifyReturned(ended);
        ended.OwnerGroup = null;
        ended.Reset();
        m_ObjectStack.Push(ended);
    }
}

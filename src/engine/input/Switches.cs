namespace Engine;

/// <summary>Keys or buttons in this frame. One that changed changes again in the next frame at the earliest, so nobody misses a quick press.</summary>
internal sealed class Switches(int count)
{
    readonly bool[] held = new bool[count],
        changed = new bool[count],
        repeated = new bool[count];

    public bool Pressed(int index) => held[index] && changed[index];

    public bool Held(int index) => held[index];

    public bool Released(int index) => !held[index] && changed[index];

    /// <summary>True also each time when the keyboard repeats it.</summary>
    public bool Typed(int index) => Pressed(index) || repeated[index];

    public void BeginFrame()
    {
        Array.Clear(changed);
        Array.Clear(repeated);
    }

    /// <summary>False when it must wait for the next frame.</summary>
    public bool Change(int index, bool down)
    {
        if (changed[index])
            return false;
        changed[index] = held[index] != down;
        held[index] = down;
        return true;
    }

    public void Repeat(int index) => repeated[index] = held[index];

    public void Clear()
    {
        BeginFrame();
        Array.Clear(held);
    }
}

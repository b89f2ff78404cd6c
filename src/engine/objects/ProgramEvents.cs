namespace Engine;

// Implemented by components that are to be told of such a moment; switched-off ones are told too.
public interface ISuspendable
{
    /// <summary>The window was minimised (true) or is back (false). After the machine slept, or when somebody sets its clock, both come one after the other.</summary>
    void OnSuspended(bool suspended);
}

public interface IQuitting
{
    /// <summary>The program is about to end and nothing is destroyed yet: what must be saved is saved here.</summary>
    void OnQuitting();
}
